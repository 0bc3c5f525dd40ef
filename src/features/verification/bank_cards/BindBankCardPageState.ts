import { UserCenterApi } from "@/api/user/UserCenterApi";
import { Analytics } from "@/core/Analytics";
import { eventBus } from "@/core/EventBus";
import { BankCardChangedEvent } from "@/core/events";
import type { NativeReply } from "@/core/host/NativeHost";
import { Lifetime } from "@/core/Lifetime";
import { isRefusal, OnceDone } from "@/core/net/Outcome";
import { onReturn } from "@/core/onReturn";
import { showAlertDialog, showFailure, toastFailure } from "@/ui_kit/dialog/alerts";
import type { DialogBuilder } from "@/ui_kit/dialog/DialogBuilder";
import { showToast } from "@/ui_kit/dialog/toast";
import type { PageHandle } from "@/ui_kit/navigation/PageHandle";
import type { BoundCard, ChosenBank } from "./arguments";
import { openWalletGuide } from "./digitalYuan";
import { CardForm, type ProvenCard } from "./entry/CardForm";
import { CardProof } from "./entry/CardProof";

/** Binds another bank card to a fund account that is already open. */
export class BindBankCardPageState {
  readonly life = new Lifetime();
  readonly form: CardForm;
  readonly proof: CardProof;
  private readonly bindings = new OnceDone();
  private isBankAppOpened = false;
  private question: DialogBuilder | undefined;

  constructor(
    private readonly page: PageHandle<BoundCard>,
    args: ChosenBank = {},
  ) {
    const { bankSerial, capitalMode } = args;
    const isBankChosen = bankSerial !== undefined;
    this.form = new CardForm({
      queryType: "1",
      asksAt: (length) => !isBankChosen && (length === 6 || length > 14),
      longestNumber: 20,
      chosenBank: isBankChosen ? args : undefined,
      unsupportedText: "此银行卡暂不支持",
    });
    this.proof = new CardProof(page, this.life, this.form, {
      mostRequests: 3,
      sendEvent: "BindBankCardSendVCodeClick",
      sendCode: ({ bankCardNo, bankMobile: mobile }) =>
        UserCenterApi.sendBankCardIdentity({ bankCardNo, mobile, bankSerial, capitalMode }),
      tellFailure: toastFailure,
      onProven: (card) => this.bind(card),
    });
  }

  start(): void {
    this.proof.start();
    this.page.onNativeMessage(({ replyMap }) => this.followBankApp(replyMap));
    onReturn(this.life, () => this.returnedToApp());
  }

  submit(): void {
    if (!this.form.isComplete) return;
    Analytics.onEvent("BindBankCardCompleteClick");
    this.proof.submit();
  }

  bindWallet(): void {
    openWalletGuide({ jumpType: "1" });
  }

  private async bind(card: ProvenCard): Promise<void> {
    const bound = this.bindings.send(
      card.bankCardNo,
      () => UserCenterApi.addPaymentCard(card),
      () => isBound(card),
    );
    try {
      await bound;
    } catch (error) {
      if (!isRefusal(error)) eventBus.fire(new BankCardChangedEvent());
      showFailure(error);
      return;
    }
    eventBus.fire(new BankCardChangedEvent());
    showToast("绑定成功");
    const { capitalMode: _, ...result } = card;
    this.page.close({ ...result, jumpType: "1" });
  }

  /** Notes whether the bank's app is open. Returns false, so that `CardProof` gets the event too. */
  private followBankApp(replyMap: NativeReply["replyMap"]): boolean {
    const event = replyMap?.methodname;
    if (event === "callCMBAppResult" && replyMap?.callCMBApp === "success") this.isBankAppOpened = true;
    if (event === "goCMBBindSuccess" || event === "goCMBBindError") {
      this.isBankAppOpened = false;
      this.question?.dismiss();
    }
    return false;
  }

  /** If the user comes back before the bank's app has sent its result, asks them whether they have finished there. */
  private returnedToApp(): void {
    if (!this.isBankAppOpened || this.question?.isShowing || !this.page.isOnTop()) return;
    this.question = showAlertDialog("您是否已在招行app完成银行卡签约流程？", {
      leftText: "暂未完成",
      rightText: "我已完成",
      onRight: () => this.proof.finishSigning(),
    });
  }
}

async function isBound({ bankSerial, bankCardNo }: ProvenCard): Promise<boolean> {
  const { payments = [] } = await UserCenterApi.getBoundCards();
  const end = bankCardNo.slice(-4);
  return payments.some((card) => card.bankSerial === bankSerial && card.bankCardNo?.endsWith(end));
}

import type { PaymentCardVO } from "@/api/user/bankCards";
import { UserCenterApi } from "@/api/user/UserCenterApi";
import { Analytics } from "@/core/Analytics";
import { BankCardChangedEvent } from "@/core/events";
import { Lifetime } from "@/core/Lifetime";
import { showAlertDialog } from "@/ui_kit/dialog/alerts";
import { showToast } from "@/ui_kit/dialog/toast";
import { pushPage } from "@/ui_kit/navigation/navigation";
import type { PageHandle } from "@/ui_kit/navigation/PageHandle";
import { openOnlineService } from "@/ui_kit/onlineService";
import { Loader } from "@/ui_kit/state/Loader";
import { loadTradeVerification, showTradeVerification } from "../sheets/showTradeVerification";
import { showUnbindConditions } from "./unbindConditions";

export class BankCardManagePageState {
  readonly life = new Lifetime();
  readonly cards = new Loader<PaymentCardVO[]>({ life: this.life, load: loadCards });

  constructor(private readonly page: PageHandle) {}

  start(): void {
    this.life.on(BankCardChangedEvent, () => this.cards.renew({ isChanged: true }));
    this.page.onUncovered(() => this.cards.isLoading || this.cards.renew());
    this.cards.load();
  }

  addCard(): void {
    Analytics.onEvent("BankCardListAddNewBankCardClick");
    pushPage("BindBankCardPage");
  }

  askToUnbind(card: PaymentCardVO): void {
    if (!card.unbindable) showToast("该银行卡暂不支持该方式解绑,请联系客服处理");
    else if (this.cards.value?.length === 1) refuseOnlyCard();
    else {
      showUnbindConditions(() => this.unbind(card));
      loadTradeVerification().catch(() => {});
    }
  }

  /** If the reply is lost, the reloaded list shows whether the card was unbound. */
  private async unbind({ bankSerial = "", capitalMode = "", bankCardNo }: PaymentCardVO): Promise<void> {
    const outcome = await showTradeVerification({
      actionCode: "unbindBankcard",
      title: "解绑银行卡",
      validate: (password) => UserCenterApi.deletePaymentCard(bankSerial, capitalMode, password),
      tellNoAnswer: () => {},
    });
    if (!outcome) return;
    if (outcome.kind === "done") showToast("银行卡解绑成功");
    // The list is reloaded even after a refusal, because the card may have been unbound on another phone.
    await this.cards.renew({ isChanged: outcome.kind !== "refused" });
    if (outcome.kind !== "unknown") return;
    const isGone = this.cards.value?.every((card) => card.bankSerial !== bankSerial || card.bankCardNo !== bankCardNo);
    showToast(isGone ? "银行卡解绑成功" : "暂未收到解绑结果，请稍后查看");
  }
}

async function loadCards(): Promise<PaymentCardVO[]> {
  const { payments = [] } = await UserCenterApi.getBoundCards();
  if (payments.length === 0) showToast("暂未查询到您的绑卡信息");
  return payments;
}

function refuseOnlyCard(): void {
  showAlertDialog(
    "该卡是您实名认证后唯一绑定的银行卡，如需解绑会导致账户注销，请联系在线客服完成销户或绑定其他银行卡后解绑",
    { title: "温馨提示", leftText: "取消", rightText: "联系客服", onRight: openOnlineService },
  );
}

import { keepOpeningDraft } from "@/api/user/keepOpeningDraft";
import { OpeningDraftVO } from "@/api/user/opening";
import { UserCenterApi } from "@/api/user/UserCenterApi";
import { Lifetime } from "@/core/Lifetime";
import { isJsonObject, type JsonObject } from "@/core/record";
import { isNotEmptyString } from "@/core/text";
import { showToast } from "@/ui_kit/dialog/toast";
import { pushPage, pushReplacementPage } from "@/ui_kit/navigation/navigation";
import type { PageHandle } from "@/ui_kit/navigation/PageHandle";
import type { TradePasswordSetArguments } from "../trade_password/arguments";
import type { OpeningBankCardArguments } from "./arguments";
import { openWalletGuide, WALLET_BANK } from "./digitalYuan";
import { CardForm } from "./entry/CardForm";
import { CardProof } from "./entry/CardProof";

const cardFields = ["applySerialNo", "bankCardNo", "bankMobile", "bankName", "bankSerial", "capitalMode"];

/** The user enters the first bank card for a fund account that is being opened or linked. */
export class OpeningBankCardPageState {
  readonly life = new Lifetime();
  readonly form = new CardForm({
    queryType: "0",
    asksAt: (length) => length === 7 || length > 12,
    groupSize: 4,
    longestNumber: 23,
    unsupportedText: "此银行卡暂不支持线上实名认证业务",
  });
  readonly proof: CardProof;
  /** The data from the earlier steps. The card's data are added before the next page opens. */
  private params: JsonObject;

  constructor(
    private readonly page: PageHandle,
    private readonly args: OpeningBankCardArguments,
  ) {
    this.params = args.params;
    const owner = { certificateNo: this.textOf("certificateNo"), custName: this.textOf("custName") };
    this.proof = new CardProof(page, this.life, this.form, {
      owner,
      mostRequests: 4,
      sendCode: ({ bankCardNo, bankMobile: mobile }) =>
        UserCenterApi.sendBankCardAuthCode({ ...owner, bankCardNo, mobile }),
      onProven: async (card, way) => this.goOn(card, way === "sms"),
    });
  }

  start(): void {
    this.proof.start();
    this.restoreCard();
  }

  /** Whether the card links an existing fund account. Otherwise this page is the second of three steps to a new one. */
  get linksAccount(): boolean {
    return this.params.jumpType === "4";
  }

  returnToPersonalInfo(): void {
    const draft = OpeningDraftVO.read(this.params);
    pushReplacementPage("OpeningPersonalInfoPage", { draft, onDone: this.args.onDone, isResumed: true });
  }

  async bindWallet(): Promise<void> {
    const [certificateNo, custName] = [this.textOf("certificateNo"), this.textOf("custName")];
    if (!certificateNo || !custName) return showToast("认证人证件信息缺失,请重新填写或进行完善补充。");
    if (!this.form.hasConsent) return showToast("请您阅读并同意相关协议后继续操作！");
    const wallet = readObject(await openWalletGuide({ certificateNo, custName, jumpType: "0" }));
    if (wallet) this.goOn(wallet, true);
  }

  /** Fills in the bank card of a saved draft. Keeps what the user has already typed. */
  private async restoreCard(): Promise<void> {
    const draft = await UserCenterApi.getOpeningDraft().catch(() => undefined);
    const { number, mobile } = this.form;
    if (!draft?.bankSerial || draft.bankSerial === WALLET_BANK || this.life.isOver) return;
    if (number.text === "" && draft.bankCardNo) this.form.takeNumber(draft.bankCardNo);
    if (mobile.text === "") this.form.takeMobile(draft.bankMobile ?? "");
  }

  private goOn(card: object, keepsDraft: boolean): void {
    // Another user may have logged in while the bank confirmed the card.
    if (this.page.isSomebodyElses()) return;
    const given = Object.entries(card).filter(([name]) => cardFields.includes(name));
    this.params = { ...this.params, ...Object.fromEntries(given), jumpType: this.textOf("jumpType") || "1" };
    if (keepsDraft) keepOpeningDraft(JSON.stringify(this.params));
    const params = this.params as TradePasswordSetArguments["params"];
    pushPage("TAPasswordSetPage", { title: "设置交易密码", params, onDone: this.args.onDone });
  }

  private textOf(name: string): string {
    const value = this.params[name];
    return isNotEmptyString(value) ? value : "";
  }
}

/** Reads the text that a web page has returned. `undefined` if it isn't a JSON object. */
function readObject(text: unknown): JsonObject | undefined {
  try {
    const value: unknown = JSON.parse(String(text));
    return isJsonObject(value) ? value : undefined;
  } catch {
    return undefined;
  }
}

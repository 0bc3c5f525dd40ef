import { memberApi } from "@/api/user/member";
import type { Lifetime } from "@/core/Lifetime";
import { sessionStore } from "@/core/store/SessionStore";
import { type AlertOptions, showAlertDialog, showFailure } from "@/ui_kit/dialog/alerts";
import { withLoading } from "@/ui_kit/dialog/loading";
import { showToast } from "@/ui_kit/dialog/toast";
import { loadTradeVerification } from "../sheets/showTradeVerification";
import { accountStateOf, isClientElsewhere } from "./accountState";
import { type GateTarget, openPensionAccount, openRiskTest } from "./gateTargets";
import { closures, linking, login, type Offer, offers } from "./refusals";
import { CONFIRMATION, conservativeLetter, mismatchLetter } from "./riskLetters";
import { CAREFUL, fundRiskLevelNames, RiskMatch, riskTypeNames } from "./riskMatch";

export interface TradeCheckOptions {
  /** 0 to 4. Without it the user's risk type doesn't matter. */
  fundRiskLevel?: number;
  /** "PTZD": sold to pension accounts only. */
  productType?: string;
}

/** What an investor of one risk type wants in spite of the warning. */
export interface AcceptedRisk {
  riskType: string;
  fundRiskLevel: number;
}

/** Is given the risk that the user has just accepted, if there was a warning. */
export type OnPass = (accepted?: AcceptedRisk) => void;

interface TradeCheckSettings extends TradeCheckOptions {
  onPass: OnPass;
  onCancel?: () => void;
  /** Opens the page that settles what is missing. */
  leadTo: (target: GateTarget) => void;
  /** The same from a letter of warning. */
  retest?: () => void;
  /** The warning that needn't be repeated. */
  accepted?: AcceptedRisk;
  /** Of the form that asks: its questions go with it. */
  life?: Lifetime;
}

const PAGE_OPENS_IN = 600;

const presentRiskType = () => sessionStore.user?.clientInfo?.riskAbility ?? "";

/** Whether the user may trade. He passes, is on his way to settle what is missing, or gives up. */
export class TradeCheck {
  constructor(private readonly settings: TradeCheckSettings) {}

  run(): void {
    if (!sessionStore.isLoggedIn) this.offer(login);
    else if (!sessionStore.user) this.loadUser();
    else if (this.isAccountReady() && this.isRiskAccepted() && this.isProductOpen()) this.pass();
  }

  private pass(accepted = this.settings.accepted): void {
    this.settings.onPass(accepted);
    // The user will soon confirm something, but first a page opens.
    setTimeout(() => loadTradeVerification().catch(() => {}), PAGE_OPENS_IN);
  }

  /** Right after the start nothing is known yet of the user. */
  private loadUser(): void {
    const fail = (error: unknown) => {
      showFailure(error);
      this.settings.onCancel?.();
    };
    withLoading(() => memberApi.getMemberInfo()).then(() => this.run(), fail);
  }

  private isAccountReady(): boolean {
    const { user } = sessionStore;
    const state = accountStateOf(user);
    const offer = isClientElsewhere(user) ? linking : offers[state];
    const closure = closures[state];
    if (offer) this.offer(offer);
    else if (closure) {
      showToast(closure);
      this.settings.onCancel?.();
    }
    return !offer && !closure;
  }

  private isRiskAccepted(): boolean {
    const { fundRiskLevel, accepted } = this.settings;
    if (fundRiskLevel === undefined) return true;
    const riskType = presentRiskType();
    if (RiskMatch.allows(riskType, fundRiskLevel)) return true;
    if (accepted?.riskType === riskType && accepted.fundRiskLevel === fundRiskLevel) return true;
    this.showLetter({ riskType, fundRiskLevel });
    return false;
  }

  private showLetter(risk: AcceptedRisk): void {
    const { riskType, fundRiskLevel } = risk;
    const { leadTo, retest = () => leadTo(openRiskTest) } = this.settings;
    const level = fundRiskLevelNames[fundRiskLevel] ?? "未知";
    const title = "风险不匹配警示函";
    if (riskType === CAREFUL) {
      this.ask(conservativeLetter(level), { title, leftText: "放弃交易", rightText: "重新测评", onRight: retest });
      return;
    }
    this.ask(mismatchLetter(level, riskTypeNames[riskType] ?? "未知"), {
      title,
      extraLines: ["《投资者确认书》", CONFIRMATION],
      leftText: "重新测评",
      onLeft: retest,
      rightText: "确认继续购买",
      // While he read it he may have become another type: the session may have expired, and he has logged in again.
      onRight: () => (presentRiskType() === riskType ? this.pass(risk) : this.run()),
    });
  }

  private isProductOpen(): boolean {
    if (this.settings.productType !== "PTZD") return true;
    this.ask("该基金产品仅支持通过个人养老金资金账户买入，请先完成账户绑定", {
      leftText: "取消",
      rightText: "立即绑定",
      onRight: () => openPensionAccount(),
    });
    return false;
  }

  private offer({ message, target, ...dialog }: Offer): void {
    this.ask(message, { ...dialog, onRight: target && (() => this.settings.leadTo(target)) });
  }

  /** A button that does something leads on. Whatever else closes the question gives the trade up. */
  private ask(message: string, { onLeft, onRight, ...dialog }: AlertOptions): void {
    const { onCancel, life } = this.settings;
    let leadsOn = false;
    const leadingOn = (act?: () => void) =>
      act &&
      (() => {
        leadsOn = true;
        act();
      });
    const question = showAlertDialog(message, { ...dialog, onLeft: leadingOn(onLeft), onRight: leadingOn(onRight) });
    // A button closes the dialog first, and acts then.
    question.onClosed = () => queueMicrotask(() => !leadsOn && onCancel?.());
    life?.add(() => question.dismiss());
  }
}

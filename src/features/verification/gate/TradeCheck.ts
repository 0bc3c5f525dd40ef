import type { Lifetime } from "@/core/Lifetime";
import { sessionStore } from "@/core/store/SessionStore";
import { type AlertOptions, showAlertDialog } from "@/ui_kit/dialog/alerts";
import { showToast } from "@/ui_kit/dialog/toast";
import { loadTradeVerification } from "../sheets/showTradeVerification";
import { accountStateOf, isClientElsewhere } from "./accountState";
import { type GateTarget, openPensionAccount, openRiskTest } from "./gateTargets";
import { readUserAsNow } from "./readUserAsNow";
import { closures, linking, login, type Offer, offers } from "./refusals";
import { CONFIRMATION, conservativeLetter, mismatchLetter } from "./riskLetters";
import { CAREFUL, fundRiskLevelNames, RiskMatch, riskTypeNames } from "./riskMatch";

export interface TradeCheckOptions {
  /** 0 to 4. Without it the user's risk type doesn't matter. */
  fundRiskLevel?: number;
  /** "PTZD": sold to pension accounts only. */
  productType?: string;
  /** No form follows that asks again: nobody passes without a look at his record as it is now. */
  isLast?: boolean;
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
  accepted?: AcceptedRisk;
  /** The user already sees that he has to wait. */
  isBusy?: boolean;
  /** Of the form that asks: its questions go with it. */
  life?: Lifetime;
}

const PAGE_OPENS_IN = 600;

/**
 * Whether the user may trade. He passes, is on his way to settle what is missing, or gives up. What the app knows of
 * him may be old: it is enough to open a form by, but nobody is stopped by it.
 */
export class TradeCheck {
  /** The warning that needn't be repeated. */
  private accepted: AcceptedRisk | undefined;

  constructor(private readonly settings: TradeCheckSettings) {
    this.accepted = settings.accepted;
  }

  async run(): Promise<void> {
    const { isLast, isBusy, productType, life, onCancel } = this.settings;
    if (!sessionStore.isLoggedIn) return this.offer(login);
    const seemsReady = sessionStore.user !== undefined && !this.findObstacle();
    if ((isLast || !seemsReady) && (!(await readUserAsNow(isBusy)) || life?.isOver)) return onCancel?.();
    const tell = this.findObstacle();
    if (tell) tell();
    else if (productType === "PTZD" && !this.accepted) this.offerPensionAccount();
    else this.pass();
  }

  private pass(): void {
    this.settings.onPass(this.accepted);
    // The user will soon confirm something, but first a page opens.
    setTimeout(() => loadTradeVerification().catch(() => {}), PAGE_OPENS_IN);
  }

  /** What tells the user of the first thing that is in his way, if anything is. */
  private findObstacle(): (() => void) | undefined {
    const { user } = sessionStore;
    const state = accountStateOf(user);
    const offer = isClientElsewhere(user) ? linking : offers[state];
    if (offer) return () => this.offer(offer);
    const closure = closures[state];
    if (closure) return () => this.tellClosure(closure);
    const risk = this.findNewRisk(user?.clientInfo?.riskAbility);
    return risk && (() => this.showLetter(risk));
  }

  private tellClosure(closure: string): void {
    showToast(closure);
    this.settings.onCancel?.();
  }

  /** One that is too high for this type of investor, and that he hasn't accepted. */
  private findNewRisk(riskType = ""): AcceptedRisk | undefined {
    const { accepted } = this;
    const { fundRiskLevel } = this.settings;
    if (fundRiskLevel === undefined || RiskMatch.allows(riskType, fundRiskLevel)) return undefined;
    const isAccepted = accepted?.riskType === riskType && accepted.fundRiskLevel === fundRiskLevel;
    return isAccepted ? undefined : { riskType, fundRiskLevel };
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
      // While he read it he may have become another type.
      onRight: () => {
        this.accepted = risk;
        this.run();
      },
    });
  }

  private offerPensionAccount(): void {
    this.ask("该基金产品仅支持通过个人养老金资金账户买入，请先完成账户绑定", {
      leftText: "取消",
      rightText: "立即绑定",
      onRight: () => openPensionAccount(),
    });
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

import { memberApi } from "@/api/user/member";
import { sessionStore } from "@/core/store/SessionStore";
import { showAlertDialog, showFailure } from "@/ui_kit/dialog/alerts";
import { withLoading } from "@/ui_kit/dialog/loading";
import { pushReplacementPage } from "@/ui_kit/navigation/navigation";
import { loadTradeVerification } from "../sheets/showTradeVerification";
import { accountStateOf, isClientElsewhere } from "./accountState";
import { openPensionAccount, openRiskTest, wayBackHere } from "./gateTargets";
import { GIVE_UP, linking, login, notices, type Offer, offers } from "./refusals";
import { CONFIRMATION, conservativeLetter, mismatchLetter } from "./riskLetters";
import { CAREFUL, fundRiskLevelNames, RiskMatch, riskTypeNames } from "./riskMatch";

interface TradeCheckOptions {
  /** 0 to 4. Without it the user's risk type doesn't matter. */
  fundRiskLevel?: number;
  /** "PTZD": sold to pension accounts only. */
  productType?: string;
}

/** Calls `onPass` when the user may trade. Otherwise tells why not, and leads to the page that settles it. */
export function checkBeforeTrade(onPass: () => void, options: TradeCheckOptions = {}): void {
  const wayBack = wayBackHere();
  new TradeCheck({ ...options, onPass, wayBack, retest: () => openRiskTest(wayBack) }).run();
}

/** The same for a page that is open already: `onCancel` is called when the user gives up the trade. */
export function checkBeforeTradeOrCancel(
  onPass: () => void,
  onCancel: () => void,
  { fundRiskLevel }: Pick<TradeCheckOptions, "fundRiskLevel"> = {},
): void {
  const retest = () => pushReplacementPage("RiskQuestionnairePage");
  new TradeCheck({ fundRiskLevel, onPass, onCancel, wayBack: wayBackHere(), retest }).run();
}

interface TradeCheckSettings extends TradeCheckOptions {
  onPass: () => void;
  onCancel?: () => void;
  wayBack: () => void;
  /** Opens the risk test from a letter of warning. */
  retest: () => void;
}

const PAGE_OPENS_IN = 600;

class TradeCheck {
  constructor(private readonly settings: TradeCheckSettings) {}

  run(): void {
    if (!sessionStore.isLoggedIn) this.offer(login);
    else if (!sessionStore.user) this.loadUser();
    else if (this.isAccountReady() && this.isRiskAccepted() && this.isProductOpen()) this.pass();
  }

  private pass(): void {
    this.settings.onPass();
    // The user will soon confirm something, but first a page opens.
    setTimeout(() => loadTradeVerification().catch(() => {}), PAGE_OPENS_IN);
  }

  private isAccountReady(): boolean {
    const { user } = sessionStore;
    const state = accountStateOf(user);
    const offer = isClientElsewhere(user) ? linking : offers[state];
    const tell = offer ? () => this.offer(offer) : notices[state];
    tell?.();
    return !tell;
  }

  private isRiskAccepted(): boolean {
    const { fundRiskLevel } = this.settings;
    if (fundRiskLevel === undefined) return true;
    const riskType = sessionStore.user?.clientInfo?.riskAbility;
    if (RiskMatch.allows(riskType, fundRiskLevel)) return true;
    this.showLetter(riskType, fundRiskLevel);
    return false;
  }

  /** Right after the start nothing is known yet of the user. */
  private loadUser(): void {
    withLoading(() => memberApi.getMemberInfo()).then(() => this.run(), showFailure);
  }

  private showLetter(riskType = "", fundRiskLevel: number): void {
    const { onCancel, retest } = this.settings;
    const level = fundRiskLevelNames[fundRiskLevel] ?? "未知";
    const title = "风险不匹配警示函";
    if (riskType === CAREFUL) {
      showAlertDialog(conservativeLetter(level), {
        title,
        leftText: "放弃交易",
        onLeft: onCancel,
        rightText: "重新测评",
        onRight: retest,
      });
      return;
    }
    showAlertDialog(mismatchLetter(level, riskTypeNames[riskType] ?? "未知"), {
      title,
      extraLines: ["《投资者确认书》", CONFIRMATION],
      leftText: "重新测评",
      onLeft: retest,
      rightText: "确认继续购买",
      onRight: () => this.pass(),
    });
  }

  private isProductOpen(): boolean {
    if (this.settings.productType !== "PTZD") return true;
    showAlertDialog("该基金产品仅支持通过个人养老金资金账户买入，请先完成账户绑定", {
      leftText: "取消",
      rightText: "立即绑定",
      onRight: () => openPensionAccount(),
    });
    return false;
  }

  private offer({ message, target, ...dialog }: Offer): void {
    const { onCancel, wayBack } = this.settings;
    showAlertDialog(message, {
      ...dialog,
      onLeft: dialog.leftText === GIVE_UP ? onCancel : undefined,
      onRight: () => target(wayBack),
    });
  }
}

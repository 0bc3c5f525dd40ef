import { memberApi } from "@/api/user/member";
import { sessionStore } from "@/core/store/SessionStore";
import { type AlertOptions, showAlertDialog, showFailure } from "@/ui_kit/dialog/alerts";
import { withLoading } from "@/ui_kit/dialog/loading";
import { showToast } from "@/ui_kit/dialog/toast";
import { pushReplacementPage } from "@/ui_kit/navigation/navigation";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { loadTradeVerification } from "../sheets/showTradeVerification";
import { AccountState, accountStateOf } from "./accountState";
import {
  type GateTarget,
  openAccountBinding,
  openIdCardUpload,
  openLogin,
  openPensionAccount,
  openRealName,
  openRiskTest,
  wayBackHere,
} from "./gateTargets";
import { fundRiskLevelNames, RiskMatch, riskTypeNames } from "./riskMatch";

export interface TradeCheckOptions {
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

class TradeCheck {
  constructor(private readonly settings: TradeCheckSettings) {}

  run(): void {
    if (!sessionStore.isLoggedIn) this.offer(login);
    else if (this.isAccountReady() && this.isRiskAccepted() && this.isProductOpen()) this.pass();
  }

  private pass(): void {
    // The user will soon confirm something.
    loadTradeVerification().catch(() => {});
    this.settings.onPass();
  }

  private isAccountReady(): boolean {
    const state = accountStateOf(sessionStore.user);
    const offer = offers[state];
    const notice = notices[state];
    if (offer) this.offer(offer);
    else if (notice) showToast(notice);
    else if (state === AccountState.idCardInReview) {
      const message = "您的身份信息正在认证，暂不能进行交易，请您耐心等待";
      showAlertDialog(message, { leftText: "我知道了", singleColor: AppColors.brandRed });
    } else return true;
    return false;
  }

  private isRiskAccepted(): boolean {
    const { fundRiskLevel } = this.settings;
    if (fundRiskLevel === undefined) return true;
    if (!sessionStore.user) {
      this.loadUser();
      return false;
    }
    const riskType = sessionStore.user.clientInfo?.riskAbility;
    if (RiskMatch.allows(riskType, fundRiskLevel)) return true;
    this.showLetter(riskType, fundRiskLevel);
    return false;
  }

  /** Right after the start it isn't known yet how much risk the user takes. */
  private loadUser(): void {
    withLoading(() => memberApi.getMemberInfo()).then(() => this.run(), showFailure);
  }

  private showLetter(riskType = "", fundRiskLevel: number): void {
    const { onCancel, retest } = this.settings;
    const level = fundRiskLevelNames[fundRiskLevel] ?? "未知";
    const title = "风险不匹配警示函";
    if (riskType === "01") {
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

const GIVE_UP = "放弃交易";

interface Offer extends Pick<AlertOptions, "title" | "leftText" | "rightText"> {
  message: string;
  target: GateTarget;
}

const login: Offer = {
  title: "请先登录",
  message: "您还未登录，暂不能进行下一步操作，请先去登录",
  leftText: "取消",
  rightText: "立即登录",
  target: openLogin,
};

const offers: Partial<Record<AccountState, Offer>> = {
  [AccountState.notVerified]: {
    title: "请完善账户信息",
    message: "您还未实名认证，暂不能进行下一步操作，请先去实名认证",
    leftText: "取消",
    rightText: "立即认证",
    target: openRealName,
  },
  [AccountState.toBeBound]: {
    title: "绑定岚石账户",
    message: "检测到该手机号已在岚石实名认证，绑定前暂不能进行交易，是否与现有的岚石账户绑定？",
    leftText: GIVE_UP,
    rightText: "立即绑定",
    target: openAccountBinding,
  },
  [AccountState.idCardMissing]: {
    title: "完善身份信息",
    message: "您尚未上传身份证信息，审核通过前暂不能进行交易，是否前去上传？",
    leftText: GIVE_UP,
    rightText: "立即上传",
    target: openIdCardUpload,
  },
  [AccountState.idCardRejected]: {
    title: "上传身份信息",
    message: "您上传的身份证信息审核未通过，审核通过前暂不能进行交易，是否重新上传？",
    leftText: GIVE_UP,
    rightText: "立即上传",
    target: openIdCardUpload,
  },
  [AccountState.idCardExpired]: {
    title: "身份信息已过期",
    message: "您上传的身份证已超出有效期，重新上传前暂不能进行交易，是否重新上传？",
    leftText: GIVE_UP,
    rightText: "立即上传",
    target: openIdCardUpload,
  },
  [AccountState.riskTestMissing]: {
    title: "未完成风险测评",
    message: "您尚未完成风险测评，风险测评完成前暂不能进行交易，是否前去测评？",
    leftText: GIVE_UP,
    rightText: "立即测评",
    target: openRiskTest,
  },
  [AccountState.riskTestExpired]: {
    title: "风险测评已过期",
    message: "您的风险测评已超出有效期，重新风险测评前暂不能进行交易，是否前去测评？",
    leftText: GIVE_UP,
    rightText: "立即测评",
    target: openRiskTest,
  },
};

const notices: Partial<Record<AccountState, string>> = {
  [AccountState.closing]: "基金账户正在进行销户操作,暂不能进行此操作",
  [AccountState.closed]: "基金账户已销户,暂不能进行此操作",
};

function conservativeLetter(level: string): string {
  return (
    `该基金的风险等级是"${level}"超过了您的风险承受能力保守型，根据适当性匹配规则，` +
    "您将无法购买低风险（R1）等级以外的基金产品。" +
    "如果您认为之前的测评和您当前实际状况不符，可重新测评后购买"
  );
}

function mismatchLetter(level: string, riskType: string): string {
  return (
    `该基金的风险等级是"${level}"超出了您的风险承受能力${riskType}，您不属于最低风险承受能力的普通投资者,` +
    "不存在违反准入性要求的情况。根据适当性匹配规则，我司特此向您书面警示：" +
    "购买该产品/服务可能导致您承担超过自身承受能力的损失及不利后果，" +
    "请您认真阅读相关协议并充分考虑产品/服务特征及风险，审慎决定后可以购买。"
  );
}

const CONFIRMATION =
  "点击确认继续购买表示本人已收到贵司出具的《风险不匹配警示函》，对于本人买入产品/服务风险等级高于本人风险承受能力的情况" +
  "已知悉，并已充分了解该产品/服务的风险特征和可能的不利后果。经本人审慎考虑，仍坚持买入该产品/服务，" +
  "并自愿承担由此可能产生的一切不利后果和损失。" +
  "贵司及工作人员没有在基金销售过程中，主动向本人推介该产品/服务的信息。";

import type { AlertOptions } from "@/ui_kit/dialog/alerts";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { AccountState } from "../account/accountState";
import {
  type GateTarget,
  openAccountBinding,
  openIdCardUpload,
  openLogin,
  openPensionAccount,
  openRealName,
  openRiskTest,
} from "./gateTargets";
import type { AcceptedRisk } from "./riskMatch";

/** A dialog that says what keeps the user from trading, and offers to settle it if that is possible. */
export interface Offer extends Pick<AlertOptions, "title" | "extraLines" | "leftText" | "rightText" | "singleColor"> {
  message: string;
  /** Opened by the right button, so that the user can settle what is missing. */
  target?: GateTarget;
  /** A risk that the user can accept with the right button. In this case the left button opens the `target`. */
  risk?: AcceptedRisk;
}

export const linking: Offer & { target: GateTarget } = {
  title: "请完善实名认证信息",
  message: "检测到该手机号已在其他渠道存在代销用户，是否完善实名认证并进行关联绑定？",
  leftText: "取消",
  rightText: "去完善",
  target: openRealName,
};

export const pensionAccount: Offer = {
  message: "该基金产品仅支持通过个人养老金资金账户买入，请先完成账户绑定",
  leftText: "取消",
  rightText: "立即绑定",
  target: openPensionAccount,
};

/** The message for each state in which the user may not trade. A string is shown as a toast, an `Offer` as a dialog. */
export const refusals: Partial<Record<AccountState, Offer | string>> = {
  [AccountState.loggedOut]: {
    title: "请先登录",
    message: "您还未登录，暂不能进行下一步操作，请先去登录",
    leftText: "取消",
    rightText: "立即登录",
    target: openLogin,
  },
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
    leftText: "放弃交易",
    rightText: "立即绑定",
    target: openAccountBinding,
  },
  [AccountState.idCardMissing]: {
    title: "完善身份信息",
    message: "您尚未上传身份证信息，审核通过前暂不能进行交易，是否前去上传？",
    leftText: "放弃交易",
    rightText: "立即上传",
    target: openIdCardUpload,
  },
  [AccountState.idCardInReview]: {
    message: "您的身份信息正在认证，暂不能进行交易，请您耐心等待",
    leftText: "我知道了",
    singleColor: AppColors.brandRed,
  },
  [AccountState.idCardRejected]: {
    title: "上传身份信息",
    message: "您上传的身份证信息审核未通过，审核通过前暂不能进行交易，是否重新上传？",
    leftText: "放弃交易",
    rightText: "立即上传",
    target: openIdCardUpload,
  },
  [AccountState.idCardExpired]: {
    title: "身份信息已过期",
    message: "您上传的身份证已超出有效期，重新上传前暂不能进行交易，是否重新上传？",
    leftText: "放弃交易",
    rightText: "立即上传",
    target: openIdCardUpload,
  },
  [AccountState.riskTestMissing]: {
    title: "未完成风险测评",
    message: "您尚未完成风险测评，风险测评完成前暂不能进行交易，是否前去测评？",
    leftText: "放弃交易",
    rightText: "立即测评",
    target: openRiskTest,
  },
  [AccountState.riskTestExpired]: {
    title: "风险测评已过期",
    message: "您的风险测评已超出有效期，重新风险测评前暂不能进行交易，是否前去测评？",
    leftText: "放弃交易",
    rightText: "立即测评",
    target: openRiskTest,
  },
  [AccountState.closing]: "基金账户正在进行销户操作,暂不能进行此操作",
  [AccountState.closed]: "基金账户已销户,暂不能进行此操作",
};

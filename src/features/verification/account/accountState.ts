import { sessionStore } from "@/core/store/SessionStore";
import type { UserInfoVO } from "@/core/store/UserInfoVO";
import { isNotEmptyString } from "@/core/text";

/** How far the user has come with opening a fund account, or what keeps them from trading. */
export const AccountState = {
  loggedOut: -1,
  ready: 0,
  notVerified: 1,
  toBeBound: 2,
  idCardMissing: 3,
  idCardInReview: 4,
  idCardRejected: 5,
  idCardExpired: 6,
  riskTestMissing: 7,
  riskTestExpired: 8,
  closing: 9,
  closed: 10,
} as const;
export type AccountState = (typeof AccountState)[keyof typeof AccountState];

export function accountStateOf(user: UserInfoVO | undefined): AccountState {
  if (!user || !sessionStore.isLoggedIn) return AccountState.loggedOut;
  return user.directSaleClient ? stateOfClient(user) : stateOfVisitor(user);
}

/** Returns the state of a user who has no fund account at this fund house, or hasn't linked their account yet. */
function stateOfVisitor({ clientInfo, custBelongTo }: UserInfoVO): AccountState {
  if (clientInfo) return AccountState.toBeBound;
  return custBelongTo === "2" ? AccountState.closing : AccountState.notVerified;
}

/**
 * Whether the user buys the house's funds only through an agency. `accountStateOf` returns `closing` for such a user.
 */
export function isClientElsewhere(user: UserInfoVO | undefined): boolean {
  return accountStateOf(user) === AccountState.closing && !user?.directSaleClient;
}

const idCardStates: Record<string, AccountState> = {
  "0": AccountState.idCardMissing,
  "2": AccountState.idCardInReview,
  "4": AccountState.idCardRejected,
};

/** Returns the state of a user with a linked fund account. If several states apply, the first check decides. */
function stateOfClient({ clientInfo = {} }: UserInfoVO): AccountState {
  const { clientStatus, ocrStatus = "", riskAbility, riskExpired, certificateExpired } = clientInfo;
  if (clientStatus === "closed") return AccountState.closed;
  if (clientStatus === "closing") return AccountState.closing;
  const idCardState = idCardStates[ocrStatus];
  if (idCardState !== undefined) return idCardState;
  if (!isNotEmptyString(riskAbility)) return AccountState.riskTestMissing;
  if (riskExpired) return AccountState.riskTestExpired;
  return certificateExpired ? AccountState.idCardExpired : AccountState.ready;
}

const labels: Partial<Record<AccountState, string>> = {
  [AccountState.notVerified]: "去完成实名认证",
  [AccountState.toBeBound]: "去完成实名认证",
  [AccountState.idCardMissing]: "去完成实名认证",
  [AccountState.idCardInReview]: "实名认证审核中",
  [AccountState.idCardRejected]: "审核失败,请重新上传身份证",
  [AccountState.idCardExpired]: "身份证过期请重新上传",
  [AccountState.riskTestMissing]: "去完成风险测评",
  [AccountState.riskTestExpired]: "去完成风险测评",
  [AccountState.closing]: "基金账户销户申请审核中",
  [AccountState.closed]: "基金账户已销户",
};

/** Returns the text about the user's account on the tab 我的, such as the next step to take. */
export function stateLabel(user: UserInfoVO | undefined): string {
  const state = isClientElsewhere(user) ? AccountState.notVerified : accountStateOf(user);
  return labels[state] ?? "注册/登录";
}

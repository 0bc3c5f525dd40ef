/*
 * Works out one account state from the user's data and reacts to it with a toast, a dialog or a
 * page. `accountStateOf` first rules out a missing login, then splits users by `directSaleClient`
 * into clients and visitors, each with their own checks. `processUserInfoStateRedirect` switches
 * on the result. The two prompts open a page only if the user taps the right button, and binding
 * reads the user from `sessionStore` again at that moment.
 */
import { Analytics } from "@/core/Analytics";
import { debugPrint } from "@/core/log";
import { saveOpenDialogFirst } from "@/core/store/preferences";
import { sessionStore } from "@/core/store/SessionStore";
import type { UserInfoVO } from "@/core/store/UserInfoVO";
import { isNotEmptyString } from "@/core/text";
import { showAlertDialog } from "@/ui_kit/dialog/alerts";
import { showToast } from "@/ui_kit/dialog/toast";
import { pushPage } from "@/ui_kit/navigation/navigation";

/** How far a user has come with opening an account, or what keeps the account from trading. */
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
/**
 * The union of the numbers above, from -1 to 10. `ready` is 0 and therefore falsy, so compare
 * states with `===` instead of testing their truth.
 */
export type AccountState = (typeof AccountState)[keyof typeof AccountState];

export const AccountGate = {
  accountStateOf(user: UserInfoVO | undefined): AccountState {
    // The session decides too: a user object that is still at hand after a logout counts as
    // `loggedOut`.
    if (!user || !sessionStore.isLoggedIn) return AccountState.loggedOut;
    return user.directSaleClient ? stateOfClient(user) : stateOfVisitor(user);
  },

  /** Tells of what is missing outside a trade, or opens the page that settles it. */
  processUserInfoStateRedirect(user: UserInfoVO | undefined): void {
    const state = AccountGate.accountStateOf(user);
    debugPrint(`当前用户状态processUserInfoStateRedirect:${state}`);
    // `ready` and `idCardInReview` have no case, so nothing happens for them. A new state also
    // stays silent until it gets a case here.
    switch (state) {
      case AccountState.closed:
        showToast("基金账户已销户,暂不能进行此操作");
        break;
      case AccountState.closing:
        showToast("基金账户进行销户操作,暂不能进行此操作,请耐心等待");
        break;
      case AccountState.notVerified:
        promptRealName();
        saveOpenDialogFirst(false);
        break;
      case AccountState.toBeBound:
        promptAccountBinding();
        saveOpenDialogFirst(false);
        break;
      case AccountState.idCardMissing:
      case AccountState.idCardRejected:
      case AccountState.idCardExpired:
        pushPage("IdCardReuploadPage");
        break;
      case AccountState.riskTestMissing:
      case AccountState.riskTestExpired:
        pushPage("RiskQuestionnairePage");
        break;
      case AccountState.loggedOut:
        pushPage("UserPasswordLogonPage");
        break;
    }
  },
};

/** Somebody who doesn't buy from the fund house directly, or not yet. */
function stateOfVisitor({ clientInfo, custBelongTo }: UserInfoVO): AccountState {
  if (clientInfo) return AccountState.toBeBound;
  // `closing` therefore has two sources: this value of `custBelongTo`, and a client whose
  // `clientStatus` is "closing". Code that must tell them apart has to look at `directSaleClient`
  // as well.
  return custBelongTo === "2" ? AccountState.closing : AccountState.notVerified;
}

/**
 * A status that isn't listed, such as "1", gives `undefined`, and `stateOfClient` goes on to the
 * risk test.
 */
const idCardStates: Record<string, AccountState> = {
  "0": AccountState.idCardMissing,
  "2": AccountState.idCardInReview,
  "4": AccountState.idCardRejected,
};

/** The first that applies counts. */
function stateOfClient({ clientInfo = {} }: UserInfoVO): AccountState {
  // The order of the checks sets the priority. With `ocrStatus` "4" and `riskExpired` true, the
  // result is `idCardRejected`; the risk test comes up only once the card's status is no longer
  // listed.
  const { clientStatus, ocrStatus = "", riskAbility, riskExpired, certificateExpired } = clientInfo;
  if (clientStatus === "closed") return AccountState.closed;
  if (clientStatus === "closing") return AccountState.closing;
  const idCardState = idCardStates[ocrStatus];
  if (idCardState !== undefined) return idCardState;
  if (!isNotEmptyString(riskAbility)) return AccountState.riskTestMissing;
  if (riskExpired) return AccountState.riskTestExpired;
  // Checked last, so an expired certificate shows only when the risk test is present and valid.
  return certificateExpired ? AccountState.idCardExpired : AccountState.ready;
}

function promptRealName(): void {
  showAlertDialog("您还未实名认证，去认证吧？", {
    title: "去实名认证",
    leftText: "暂不认证",
    rightText: "立即认证",
    onRight: () => pushPage("RealNameIntroPage"),
  });
}

function promptAccountBinding(): void {
  showAlertDialog("检测到该手机号已在岚石实名认证，是否与现有的岚石账户绑定？", {
    title: "绑定岚石账户",
    leftText: "取消",
    rightText: "立即绑定",
    onLeft: () => Analytics.onEvent("GotoCompleteCancelClick"),
    onRight: () => {
      Analytics.onEvent("GotoCompleteClick");
      openAccountBinding();
    },
  });
}

/** Who has no verified bank card proves the identity by the card's photographs instead. */
function openAccountBinding(): void {
  const { clientInfo, mobile = "" } = sessionStore.user ?? {};
  // Only an explicit `false` leads to the photographs. If the flag or the whole `clientInfo` is
  // missing, the user gets the page for linking the account.
  if (clientInfo?.bankCardAuthed === false) {
    pushPage("IdCardReuploadPage", { source: "BankCardScanPage" });
    return;
  }
  pushPage("LinkFundAccountPage", {
    gateMode: true,
    title: "请确认及输入绑定信息",
    mobile,
    certificate: clientInfo?.certificateNoHint ?? "",
  });
}

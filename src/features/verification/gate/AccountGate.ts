import { Analytics } from "@/core/Analytics";
import { debugPrint } from "@/core/log";
import { saveOpenDialogFirst } from "@/core/store/preferences";
import type { UserInfoVO } from "@/core/store/UserInfoVO";
import { showAlertDialog } from "@/ui_kit/dialog/alerts";
import { showToast } from "@/ui_kit/dialog/toast";
import { AccountState, accountStateOf, isClientElsewhere, stateLabel } from "../account/accountState";
import { checkBeforeTrade } from "./checkBeforeTrade";
import { openAccountBinding, openIdCardUpload, openLogin, openRealName, openRiskTest } from "./gateTargets";
import { linking } from "./refusals";

export const AccountGate = {
  accountStateOf,
  stateLabel,
  checkBeforeTrade,

  /** Says what the user's account still lacks, or opens the page where they can add it. For use outside a trade. */
  processUserInfoStateRedirect(user: UserInfoVO | undefined): void {
    const state = accountStateOf(user);
    debugPrint(`当前用户状态processUserInfoStateRedirect:${state}`);
    switch (state) {
      case AccountState.closed:
        showToast("基金账户已销户,暂不能进行此操作");
        break;
      case AccountState.closing:
        if (isClientElsewhere(user)) {
          promptLinking();
          saveOpenDialogFirst(false);
        } else showToast("基金账户进行销户操作,暂不能进行此操作,请耐心等待");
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
        openIdCardUpload();
        break;
      case AccountState.riskTestMissing:
      case AccountState.riskTestExpired:
        openRiskTest();
        break;
      case AccountState.loggedOut:
        openLogin();
        break;
    }
  },
};

function promptRealName(): void {
  showAlertDialog("您还未实名认证，去认证吧？", {
    title: "去实名认证",
    leftText: "暂不认证",
    rightText: "立即认证",
    onRight: () => openRealName(),
  });
}

function promptLinking(): void {
  const { message, target, ...dialog } = linking;
  showAlertDialog(message, {
    ...dialog,
    onLeft: () => Analytics.onEvent("AgentSaleCancelClick"),
    onRight: () => {
      Analytics.onEvent("CompleteProfileClick");
      target();
    },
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

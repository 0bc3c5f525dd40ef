import { sessionStore } from "@/core/store/SessionStore";
import { AccountGate, AccountState, recoverTradePassword } from "@/features/verification";
import { showToast } from "@/ui_kit/dialog/toast";
import { InputRules } from "@/ui_kit/forms/InputRules";
import { pushPage } from "@/ui_kit/navigation/navigation";
import type { PageHandle } from "@/ui_kit/navigation/PageHandle";
import type { MenuRow } from "@/ui_kit/views/MenuCard";
import { logInAnew } from "../mobile/logInAnew";

const NOT_VERIFIED = "您还未完成实名认证流程,请实名认证后重试";

/** Returns the user's fund account. `undefined` if there is none, or if it isn't linked yet. */
function fundAccount() {
  const { directSaleClient, clientInfo } = sessionStore.user ?? {};
  return directSaleClient === false ? undefined : clientInfo;
}

export function mobileRow(): MenuRow {
  const account = fundAccount();
  const mobile = account ? account.mobile : sessionStore.user?.mobile;
  const shown = InputRules.maskMiddle(mobile) || (account ? "暂未绑定,请联系客服" : "");
  return { title: "修改手机号", status: `+86 ${shown}`, open: changeMobile };
}

function changeMobile(): void {
  const account = fundAccount();
  if (account) pushPage("SmsReceivableCheckPage", { mobile: account.mobile ?? "" });
  else if (sessionStore.user?.mobile) pushPage("CurrentPhonePage", { onDone: (isChanged) => isChanged && logInAnew() });
  else showToast("未查询到账户绑定手机号,请联系客服咨询。");
}

export const tradeRows: MenuRow[] = [
  {
    title: "修改交易密码",
    open: () => (fundAccount() ? pushPage("VerifyTradePasswordPage") : showToast(NOT_VERIFIED)),
  },
  { title: "忘记交易密码", open: openRecovery },
];

function openRecovery(): void {
  const client = sessionStore.user?.clientInfo;
  const mobile = client?.mobile ?? "";
  if (!client) showToast(NOT_VERIFIED);
  else if (InputRules.checkMobile(mobile)) recoverTradePassword(mobile);
}

export function loginRows(page: PageHandle<void>): MenuRow[] {
  return [
    { title: "修改登录密码", open: () => pushPage("VerifyLoginPasswordPage") },
    {
      title: "忘记登录密码",
      open: () =>
        pushPage("BindMobilePage", {
          title: "忘记密码",
          purpose: "loginPasswordRecovery",
          temporaryToken: sessionStore.token,
          onDone: () => page.closeAbove(),
        }),
    },
  ];
}

export const cancellationRow: MenuRow = {
  title: "注销橙舟交易服务",
  open() {
    const isVerified = AccountGate.accountStateOf(sessionStore.user) !== AccountState.notVerified;
    if (isVerified) pushPage("AccountCancellationPage");
    else showToast("此账号尚未完成实名认证流程,不能进行销户操作");
  },
};

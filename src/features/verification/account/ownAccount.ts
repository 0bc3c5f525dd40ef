import { memberApi } from "@/api/user/member";
import { refreshUserInfo } from "@/api/user/refreshUserInfo";
import { pushPage } from "@/ui_kit/navigation/navigation";
import { earlierHolds } from "@/ui_kit/security/NewPassword";

type Done = (isReady: boolean) => void;

/** Completes with whether the user's fund account is open and linked. Rejects if the request fails. */
export async function hasOwnAccount(): Promise<boolean> {
  const user = await memberApi.getMemberInfo();
  return user?.directSaleClient === true;
}

/**
 * Opens the page that says that the account is open. `passwordNote` says which of several submitted passwords is valid.
 */
export function showOwnAccount(onDone: Done | undefined, passwordNote?: string): void {
  pushPage("RealNameSuccessPage", { onDone, passwordNote });
  refreshUserInfo({ isChanged: true });
}

/**
 * Called before a fund account is opened or linked, because an earlier request may have done that although its reply
 * was lost. Completes with true if the account exists. The user then continues with it, and the caller must stop.
 */
export async function continueWithExistingAccount(onDone?: Done): Promise<boolean> {
  const hasAccount = await hasOwnAccount();
  if (hasAccount) showOwnAccount(onDone, earlierHolds("交易密码"));
  return hasAccount;
}

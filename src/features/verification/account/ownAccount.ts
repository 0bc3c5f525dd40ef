import { memberApi } from "@/api/user/member";
import { refreshUserInfo } from "@/api/user/refreshUserInfo";
import { pushPage } from "@/ui_kit/navigation/navigation";
import { earlierHolds } from "@/ui_kit/security/NewPassword";

type Done = (isReady: boolean) => void;

/** Whether the user's fund account is open and linked. Fails when nobody can tell. */
export async function hasOwnAccount(): Promise<boolean> {
  const user = await memberApi.getMemberInfo();
  return user?.directSaleClient === true;
}

/** The note says which trade password holds, where that may not be clear. */
export function showOwnAccount(onDone: Done | undefined, passwordNote?: string): void {
  pushPage("RealNameSuccessPage", { onDone, passwordNote });
  refreshUserInfo({ isChanged: true });
}

/**
 * For the steps that lead to an account: a lost answer may have hidden that it is there. Then the user goes on with it,
 * and the step has nothing left to do.
 */
export async function continueWithExistingAccount(onDone?: Done): Promise<boolean> {
  const hasAccount = await hasOwnAccount();
  if (hasAccount) showOwnAccount(onDone, earlierHolds("交易密码"));
  return hasAccount;
}

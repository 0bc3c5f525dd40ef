import { accountSecurityApi } from "./accountSecurity";
import { memberApi } from "./member";

/**
 * Gives the logged-in user another number. When the answer is lost, and the next try refused because the number is taken,
 * the user's own record tells that it is his.
 */
export async function changeMobile(mobile: string, code: string, identitySerialNo?: string): Promise<void> {
  try {
    await accountSecurityApi.modifyMobile(mobile, code, identitySerialNo);
  } catch (error) {
    const user = await memberApi.getMemberInfo().catch(() => undefined);
    if (user?.mobile !== mobile) throw error;
  }
}

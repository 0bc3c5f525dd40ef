import { OnceDone } from "@/core/net/Outcome";
import { sessionStore } from "@/core/store/SessionStore";
import type { UserInfoVO } from "@/core/store/UserInfoVO";
import { accountSecurityApi } from "./accountSecurity";
import { memberApi } from "./member";

const changes = new OnceDone();

/**
 * Changes the logged-in user's mobile number. A user with a fund account needs an `identitySerialNo`, and the mobile
 * number of the fund account changes too.
 */
export async function changeMobile(mobile: string, code: string, identitySerialNo?: string): Promise<void> {
  const numberOf = (user?: UserInfoVO) => (identitySerialNo === undefined ? user : user?.clientInfo)?.mobile;
  await changes.send(
    `${sessionStore.uid} ${mobile}`,
    () => accountSecurityApi.modifyMobile(mobile, code, identitySerialNo),
    async () => numberOf(await memberApi.getMemberInfo()) === mobile,
  );
}

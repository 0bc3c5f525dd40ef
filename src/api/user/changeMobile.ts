import { OnceDone } from "@/core/net/Outcome";
import { sessionStore } from "@/core/store/SessionStore";
import type { UserInfoVO } from "@/core/store/UserInfoVO";
import { accountSecurityApi } from "./accountSecurity";
import { memberApi } from "./member";

const changes = new OnceDone();

/** Gives the logged-in user another number. That of an investor, whose identity is proven, is his fund account's. */
export async function changeMobile(mobile: string, code: string, identitySerialNo?: string): Promise<void> {
  const numberOf = (user?: UserInfoVO) => (identitySerialNo === undefined ? user : user?.clientInfo)?.mobile;
  await changes.send(
    `${sessionStore.uid} ${mobile}`,
    () => accountSecurityApi.modifyMobile(mobile, code, identitySerialNo),
    async () => numberOf(await memberApi.getMemberInfo()) === mobile,
  );
}

import { recordReply, successReply } from "@/core/net/BaseApi";
import { sessionStore } from "@/core/store/SessionStore";
import { UserInfoVO } from "@/core/store/UserInfoVO";
import { get, post } from "./userCentre";

export { ClientInfoVO, MemberStateVO, PreOrderVO, UserInfoVO } from "@/core/store/UserInfoVO";

export const memberApi = {
  /**
   * Loads the logged-in user's record, and stores it in the session. Completes with `undefined` if nobody is logged in.
   */
  async getMemberInfo(): Promise<UserInfoVO | undefined> {
    if (!sessionStore.isLoggedIn) return undefined;
    const { generation } = sessionStore;
    const user = await get("/retail/member/info", recordReply(UserInfoVO));
    if (generation === sessionStore.generation) sessionStore.setUser(user);
    return user;
  },

  /** Loads the record of the user to whom `token` belongs, before a session begins with this token. */
  getMemberInfoBy: (token: string) =>
    get("/retail/member/info", recordReply(UserInfoVO), undefined, { authorization: token }),

  reportPrivacyConsent: () => post("/user/privacy", successReply),
};

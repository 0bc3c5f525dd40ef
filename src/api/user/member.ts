import { recordReply, successReply } from "@/core/net/BaseApi";
import { sessionStore } from "@/core/store/SessionStore";
import { UserInfoVO } from "@/core/store/UserInfoVO";
import { userCentre } from "./userCentre";

export { ClientInfoVO, MemberStateVO, PreOrderVO, UserInfoVO } from "@/core/store/UserInfoVO";

export const memberApi = {
  /** Reads the logged-in user's record anew, for the session too; completes with nothing when logged out. */
  async getMemberInfo(): Promise<UserInfoVO | undefined> {
    if (!sessionStore.isLoggedIn) return undefined;
    const { generation } = sessionStore;
    const user = await userCentre.call({
      method: "GET",
      path: "/retail/member/info",
      reply: recordReply(UserInfoVO),
    });
    if (generation === sessionStore.generation) sessionStore.setUser(user);
    return user;
  },

  reportPrivacyConsent: () => userCentre.call({ method: "POST", path: "/user/privacy", reply: successReply }),
};

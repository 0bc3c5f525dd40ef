import { UserCenterApi } from "../src/api/user/UserCenterApi";
import { database } from "../src/core/store/Database";
import { transferData } from "../src/core/store/preferences";
import { sessionStore } from "../src/core/store/SessionStore";
import { pageStack } from "../src/ui_kit/navigation/PageStack";
import "./screen";
import type { worldAt } from "./world";

/** Resets the simulated servers, and opens the tabs on a new phone where 林青山 is logged in. */
export async function investorAtHome(world: ReturnType<typeof worldAt>): Promise<void> {
  await world.reset();
  (await database.openBox("preference")).clear();
  await transferData.init();
  await world.change({ sessions: { one: 10001 } });
  sessionStore.setToken("one");
  pageStack.reset("HomePage", undefined);
}

/** Logs in as one of the simulated users. */
export async function logInAs(mobile: string): Promise<void> {
  const user = await UserCenterApi.login(mobile, "123456", "sms");
  sessionStore.setToken(user.accessToken ?? "");
  sessionStore.setUser(user);
}

import { beforeEach, expect, test } from "vitest";
import { memberApi } from "@/api/user/member";
import { customerServiceLink } from "@/core/config/settings";
import { sessionStore } from "@/core/store/SessionStore";
import { pageStack } from "@/ui_kit/navigation/PageStack";
import { investorAtHome } from "../../../../tests/investor";
import { phone } from "../../../../tests/phone";
import { openPages, toastText } from "../../../../tests/screen";
import { worldAt } from "../../../../tests/world";
import { openActivity } from "./openActivity";

const world = worldAt(location.origin);

beforeEach(async () => {
  await investorAtHome(world);
  sessionStore.clear();
});

async function logIn(uid: number): Promise<void> {
  await world.change({ sessions: { one: uid } });
  sessionStore.setToken("one");
  await memberApi.getMemberInfo();
}

const NOBODY = 0;
const READY = 10001;
const WITHOUT_RISK_TEST = 10010;

test.each([
  ["0", NOBODY, true],
  ["1", NOBODY, false],
  ["1", WITHOUT_RISK_TEST, true],
  ["2", WITHOUT_RISK_TEST, false],
  ["2", READY, true],
  ["3", READY, true],
  ["4", READY, false],
  [undefined, READY, false],
])("an activity with the `userPower` %s opens for user %i: %s", async (userPower, uid, opens) => {
  if (uid) await logIn(uid);
  openActivity({
    actionType: "url",
    activityLink: "https://a.example/",
    userPower,
    unqualifiedUserMsg: "完成开户后参与",
  });
  expect(openPages()).toEqual(opens ? ["HomePage", "WebViewPage"] : ["HomePage"]);
  if (!opens) expect(toastText()).toBe("完成开户后参与");
});

test("a page of the customer service opens in WeChat", () => {
  openActivity({ actionType: "url", activityLink: customerServiceLink, userPower: "0" });
  expect(openPages()).toEqual(["HomePage"]);
  expect(phone().requests.at(-1)).toMatchObject({ methodName: "goLinkJumpUMMin", requestList: [customerServiceLink] });
});

test("only a logged-in user can invite friends", async () => {
  const invitation = { actionType: "activity", activityLink: "pages/invite/my_invite_page" };
  openActivity(invitation);
  expect(toastText()).toBe("登录后可查看我的邀请好友");
  await logIn(WITHOUT_RISK_TEST);
  openActivity(invitation);
  expect(pageStack.top?.args).toMatchObject({ title: "沐可兑换" });
});

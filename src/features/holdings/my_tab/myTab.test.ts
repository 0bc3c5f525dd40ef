import { beforeEach, expect, test, vi } from "vitest";
import { transferData } from "@/core/store/preferences";
import { sessionStore } from "@/core/store/SessionStore";
import { UserInfoVO } from "@/core/store/UserInfoVO";
import { pageStack } from "@/ui_kit/navigation/PageStack";
import { logInAs } from "../../../../tests/investor";
import { dialogText, openPages, pressInDialog, toastText } from "../../../../tests/screen";
import { worldAt } from "../../../../tests/world";
import { openBanner } from "../common/openBanner";
import { accountRows } from "./accountRows";
import { isMember, unlockMembership } from "./membership";

const world = worldAt(location.origin);
const UNLOCK = "/retail/member/unlock";

beforeEach(async () => {
  await world.reset();
  await transferData.init();
  pageStack.reset("HomePage", undefined);
  await logInAs("13800000020");
});

test("a new member sees their level, and can open the member centre", async () => {
  await world.change({ users: { "13800000020": { membership: { level: 4 } } } });
  await unlockMembership();
  expect(dialogText()).toContain("当前等级:V4");
  expect(isMember(sessionStore.user?.memberInfo)).toBe(true);
  pressInDialog("确定");
  expect(pageStack.top?.args).toMatchObject({ url: expect.stringContaining("/#/viphome") });
});

test("a refused membership shows no message, and a new one counts even if the user's record can't be loaded", async () => {
  await world.reply({ path: UNLOCK, status: 502 });
  await unlockMembership();
  expect([dialogText(), toastText()]).toEqual(["", ""]);
  expect(isMember(sessionStore.user?.memberInfo)).toBe(false);
  await world.reply({ path: "/retail/member/info", status: 502 });
  await unlockMembership();
  expect(dialogText()).toContain("当前等级:V1");
  pressInDialog("确定");
  expect(isMember(sessionStore.user?.memberInfo)).toBe(true);
});

test.each([
  [{ accreditedInvestor: true }, "已认证", /您已经是合格投资者/],
  [{ accreditedApprovalStatus: "0" }, "未认证", /^合格投资者认证$/],
  [{ accreditedApprovalStatus: "2" }, "审核中", /审核已提交/],
  [{ accreditedApprovalStatus: "3" }, "未认证", /资格已认证/],
  [{ accreditedApprovalStatus: "4" }, "不合格", /是否需要重新认证/],
  [{}, "未认证", /^$/],
])("accreditation %j has the status %s, and a tap shows %s", async (accreditation, status, answer) => {
  const { user } = sessionStore;
  const clientInfo = { ...user?.clientInfo, accreditedInvestor: undefined, accreditedApprovalStatus: undefined };
  sessionStore.setUser({ ...user, clientInfo: { ...clientInfo, ...accreditation } } as UserInfoVO);
  const row = accountRows(sessionStore.user?.clientInfo, true).at(-1);
  expect(row?.status).toBe(status);
  row?.open();
  const title = () => (pageStack.top?.args as { title?: string } | undefined)?.title ?? "";
  await vi.waitFor(() => expect(dialogText() + toastText() + title()).toMatch(answer));
  if (dialogText()) pressInDialog("确认");
});

test.each([
  ["record", undefined],
  ["risk type", { uid: 1, clientInfo: {} }],
])("a tap on 风险测评 first loads the user's %s if it is unknown", async (_, known) => {
  sessionStore.setToken(sessionStore.token ?? "");
  if (known) sessionStore.setUser(UserInfoVO.read(known));
  accountRows(undefined, false)[1]?.open();
  await vi.waitFor(() => expect(openPages().at(-1)).toBe("TaRiskAssessmentPage"));
});

test("a user without a fund account is told so", async () => {
  await logInAs("13800000002");
  accountRows(undefined, false)[0]?.open();
  await vi.waitFor(() => expect(toastText()).toBe("暂无基金账户信息"));
});

test.each([
  [{ actionType: "url", url: "https://example.com" }, "WebViewPage"],
  [{ actionType: "activity", url: "FundDetailPage", routerMap: ["000003", "岚石"] }, "FundDetailPage"],
  [{ actionType: "activity", url: "FundDetailPage" }, "HomePage"],
  [{ actionType: "activity", url: "UserPasswordLogonPage" }, "UserPasswordLogonPage"],
  [{ actionType: "activity", url: "NoSuchPage" }, "HomePage"],
  [{ actionType: "url", url: "" }, "HomePage"],
])("the banner %j opens %s", (banner, page) => {
  openBanner({ imgUrl: "", imgUnLoginUrl: "", imgLoginUrl: "", notShowVersion: [], ...banner });
  expect(openPages().at(-1)).toBe(page);
});

import { beforeEach, expect, test, vi } from "vitest";
import { UserCenterApi } from "@/api/user/UserCenterApi";
import { transferData } from "@/core/store/preferences";
import { sessionStore } from "@/core/store/SessionStore";
import { pageStack } from "@/ui_kit/navigation/PageStack";
import { dialogText, openPages, pressInDialog } from "../../../../../tests/screen";
import { worldAt } from "../../../../../tests/world";
import { RealNameIntroPageState } from "./RealNameIntroPageState";

const world = worldAt(location.origin);
const NEWCOMER = "13800000002";
const HALFWAY = "13800000003";
const onDone = () => {};

beforeEach(async () => {
  await world.reset();
  await transferData.init();
  pageStack.reset("HomePage", undefined);
});

/** Opens the page for a user, and waits until the page knows whether there is a draft. */
async function open(mobile: string) {
  const user = await UserCenterApi.login(mobile, "123456", "sms");
  sessionStore.setToken(user.accessToken ?? "");
  const state = new RealNameIntroPageState(pageStack.push("RealNameIntroPage", { onDone }), onDone);
  await state.start();
  return state;
}

test("begins with the identity card, once the agreement is accepted", async () => {
  const state = await open(NEWCOMER);
  await state.submit();
  expect(openPages().at(-1)).toBe("RealNameIntroPage");
  state.toggleConsent();
  await state.submit();
  expect(openPages()).toEqual(["HomePage", "RealNameIntroPage", "IdCardUploadPage"]);
});

test("continues where the user stopped, and passes `onDone` on", async () => {
  const state = await open(HALFWAY);
  state.toggleConsent();
  await state.submit();
  pressInDialog("继续补全");
  expect(openPages()).toEqual(["HomePage", "OpeningBankCardPage"]);
  expect(pageStack.top?.args).toMatchObject({
    params: { custName: "周远航", vocationCode: "V12", bankCardNo: null },
    onDone,
    isResumed: true,
  });
});

test("continues with the personal information if that is missing", async () => {
  await open(HALFWAY);
  const draft = await UserCenterApi.getOpeningDraft();
  await UserCenterApi.saveOpeningDraft(JSON.stringify({ ...draft, historyUserBasicsInfo: null }));
  const state = await open(HALFWAY);
  state.toggleConsent();
  await state.submit();
  pressInDialog("继续补全");
  expect(pageStack.top).toMatchObject({ name: "OpeningPersonalInfoPage", args: { onDone, isResumed: true } });
});

test("deletes the draft if the user wants to begin again", async () => {
  const state = await open(HALFWAY);
  state.toggleConsent();
  await state.submit();
  pressInDialog("重新填写");
  await vi.waitFor(() => expect(openPages().at(-1)).toBe("IdCardUploadPage"));
  expect(await UserCenterApi.getOpeningDraft()).toBeUndefined();
});

test("keeps the other answers if the identity card has to be uploaded again", async () => {
  await open(HALFWAY);
  await world.change({ users: { [HALFWAY]: { idCardImages: { front: null } } } });
  const state = await open(HALFWAY);
  state.toggleConsent();
  await state.submit();
  expect(pageStack.top).toMatchObject({ name: "IdCardUploadPage", args: { draft: { vocationCode: "V12" } } });
  expect(pageStack.top?.args).not.toMatchObject({ draft: { historyIdCard: true } });
});

test("offers to continue the answers that the user has just given on later pages", async () => {
  const state = await open(NEWCOMER);
  state.toggleConsent();
  await state.submit();
  const draft = { custName: "陈新禾", historyIdCard: true };
  await UserCenterApi.saveOpeningDraft(JSON.stringify(draft));
  pageStack.top?.close();
  await state.submit();
  expect(dialogText()).toContain("继续补全");
});

test("opens no other page until it is known whether there is a draft", async () => {
  await world.reply({ path: "/user/queryUserConfigItem", times: 2, drop: true });
  const state = await open(HALFWAY);
  state.toggleConsent();
  await state.submit();
  expect(dialogText()).toContain("网络异常");
  pressInDialog("我知道了");
  expect(openPages().at(-1)).toBe("RealNameIntroPage");
  await state.submit();
  expect(dialogText()).toContain("继续补全");
});

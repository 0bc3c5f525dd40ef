import { beforeEach, describe, expect, test, vi } from "vitest";
import { setCommonNativeMessageHandler } from "@/core/host/nativeEvents";
import {
  readAgreedPolicy,
  readAgreedPolicyNumber,
  saveAgreedPolicy,
  saveAgreedPolicyNumber,
  saveNewPolicyNumber,
  savePolicyRefresh,
  transferData,
} from "@/core/store/preferences";
import { resetToPage } from "@/ui_kit/navigation/navigation";
import { phone } from "../../../tests/phone";
import { openPages, pressInDialog } from "../../../tests/screen";
import { success, worldAt } from "../../../tests/world";
import { openStores } from "../stores";
import { releaseHeldMessages } from "./heldMessages";
import { LaunchPageState } from "./LaunchPageState";

const world = worldAt(location.origin);
let state: LaunchPageState;

function launch(): void {
  state?.life.end();
  resetToPage("LaunchPage");
  state = new LaunchPageState();
  state.start();
}

const reaches = (page: string) => vi.waitFor(() => expect(openPages()).toEqual([page]));

beforeEach(() => world.reset());

test("a consent given before the stores are open is stored once they are", async () => {
  launch();
  pressInDialog("同意");
  expect(openPages()).toEqual(["OnboardingPage"]);
  expect(readAgreedPolicy()).toBe(false);
  await openStores();
  expect(readAgreedPolicy()).toBe(true);
});

test("the next start goes straight to the tabs", async () => {
  launch();
  await reaches("HomePage");
});

test("refusing the privacy terms stores nothing and leaves the dialog open", async () => {
  saveAgreedPolicy(false);
  const leave = vi.fn();
  Object.assign(location, { replace: leave });
  launch();
  await vi.waitFor(() => pressInDialog("取消"));
  expect(leave).toHaveBeenCalled();
  expect(openPages()).toEqual(["LaunchPage"]);
  expect(readAgreedPolicy()).toBe(false);
  pressInDialog("同意");
});

test("messages of the native code are held back until the tabs are open", () => {
  const heard = vi.fn();
  setCommonNativeMessageHandler(heard);
  launch();
  phone().emit("goBackUMPushInfo");
  resetToPage("OnboardingPage");
  phone().emit("goBackUMPushInfo");
  expect(heard).not.toHaveBeenCalled();
  resetToPage("HomePage");
  releaseHeldMessages();
  expect(heard).toHaveBeenCalledTimes(2);
});

test("an advert's countdown starts when its picture has loaded, and ends with the tabs", async () => {
  const advert = { beginImg: "a.png", beginStatus: "EFFECTIV_ING", startTime: 0, endTime: Date.now() + 60_000 };
  transferData.write("now_splash_data", JSON.stringify({ ...advert, waitTime: 3 }));
  vi.useFakeTimers();
  launch();
  await vi.advanceTimersByTimeAsync(1_900);
  state.pictureShown();
  const seconds: number[] = [];
  for (let second = 0; second < 3; second++) {
    await vi.advanceTimersByTimeAsync(second === 0 ? 0 : 1_000);
    seconds.push(state.remaining);
  }
  expect([seconds, openPages()]).toEqual([[3, 2, 1], ["LaunchPage"]]);
  await vi.advanceTimersByTimeAsync(1_000);
  vi.useRealTimers();
  transferData.remove("now_splash_data");
  await reaches("HomePage");
});

describe("a changed privacy policy", () => {
  test.each([
    [3, 5, true, true],
    [5, 5, true, false],
    [3, 5, false, false],
  ])("agreed to %i, now %i, announced: %s, asks for consent: %s", async (agreed, current, refresh, asks) => {
    saveAgreedPolicyNumber(agreed);
    saveNewPolicyNumber(current);
    savePolicyRefresh(refresh);
    launch();
    if (asks) await vi.waitFor(() => pressInDialog("同意"));
    await reaches("HomePage");
    expect(readAgreedPolicyNumber()).toBe(asks ? current : agreed);
  });
});

describe("the introduction", () => {
  const config = { isShow: true, showVersion: "9", titleList: [] };

  beforeEach(() => transferData.remove("qlo_onboard_config"));

  test("is shown once for each version", async () => {
    await world.reply({ path: "/user/jsonConverter", times: 3, body: success(config) });
    launch();
    await reaches("OnboardingPage");
    launch();
    await reaches("HomePage");
  });

  test("doesn't hold up the start when its configuration is late", async () => {
    await world.reply({ path: "/user/jsonConverter", held: true });
    vi.useFakeTimers();
    launch();
    await vi.advanceTimersByTimeAsync(1_000);
    expect(openPages()).toEqual(["HomePage"]);
  });
});

/*
 * Checks when an update is offered, what the user's answers store, and what becomes of downloaded
 * packages and the privacy policy number. Most tests go through `check`, which prepares the
 * back-end's reply and runs a version check, and then press buttons in the dialog that results.
 * The app's own build number is 230 here, so the replies are newer, equal or invalid in relation
 * to it.
 */
import { beforeEach, describe, expect, test, vi } from "vitest";
import { addresses } from "@/core/config/addresses";
import {
  readAgreedPolicyNumber,
  readNewPolicyNumber,
  readPolicyRefresh,
  saveAgreedPolicyNumber,
  transferData,
} from "@/core/store/preferences";
import { dialogText, pressInDialog, toastText } from "../../../../tests/screen";
import { success, worldAt } from "../../../../tests/world";
import * as apkFile from "./apkFile";
import { checkAppVersion, checkAppVersionForUser } from "./appVersion";
import { checkDownloadedApk, keepDownloadedApk } from "./downloadedApk";
import { packageOf } from "./packageOf";

const world = worldAt(location.origin);
/**
 * Newer than the app by its build number, and optional because `isRequire` is above 0. Tests of a
 * required update set it to 0.
 */
const newer = { version: "2.4.0", buildNumber: "9999", isRequire: 1 };

beforeEach(async () => {
  await world.reset();
  await transferData.init();
});

async function check(newest: object, checkVersion = checkAppVersion): Promise<void> {
  await world.reply({ path: "/config/version/queryVersion", body: success(newest) });
  await checkVersion();
}

test("an optional update is offered again twelve hours after the answer", async () => {
  // A time in the past as text in milliseconds, the form in which `decrementUpdatePromptCount`
  // stores it.
  const hours = (count: number) => String(Date.now() - count * 3_600_000);
  await check(newer);
  pressInDialog("取消");
  // Neither a count nor a time was stored before, so the first answer sets the count to 2 instead
  // of lowering it.
  expect(transferData.read("qlo-app-update-count", "")).toBe("2");
  await check(newer);
  expect(dialogText()).toBe("");
  // Moves the answer 13 hours back, past the pause of 12, so the next check offers the update
  // again and its answer lowers the count from 2 to 1.
  transferData.write("qlo-app-update-time", hours(13));
  await check(newer);
  pressInDialog("取消");
  expect(transferData.read("qlo-app-update-count", "")).toBe("1");
});

// An equal build number isn't newer, so not even a required update is offered. The number "new"
// makes `integerOf` throw, which `checkAppVersion` only logs.
test.each([
  ["the same build", { ...newer, buildNumber: "230", isRequire: 0 }],
  ["an invalid build number", { ...newer, buildNumber: "new" }],
])("%s offers nothing", async (_, newest) => {
  await check(newest);
  expect(dialogText()).toBe("");
});

test("if a required update can't be downloaded, the user can retry, or go on without it", async () => {
  // `packageOf` refuses this address, as it is neither HTTPS nor on the app's file server, so the
  // attempt fails before any download.
  await check({ ...newer, isRequire: 0, downloadAddress: "http://elsewhere.example/a.apk" });
  // The first press accepts the offer and the second one retries from the failure dialog. Both
  // have to end in that dialog.
  for (const press of ["立即更新", "重试"]) {
    pressInDialog(press);
    await vi.waitFor(() => expect(dialogText()).toContain("新版本下载失败"));
  }
  pressInDialog("以后再说");
  expect(dialogText()).toBe("");
});

test("a required update can't be declined", async () => {
  await check({ ...newer, isRequire: 0 });
  // `pressInDialog` throws if there is no such button, which is how the test sees that declining
  // is impossible.
  expect(() => pressInDialog("取消")).toThrow();
  expect(dialogText()).toContain("立即更新");
});

test("a user who asks for an update gets an answer, and the next automatic offer isn't delayed", async () => {
  const count = () => transferData.read("qlo-app-update-count", "");
  const before = count();
  await check({ ...newer, buildNumber: "230" }, checkAppVersionForUser);
  expect(toastText()).toBe("当前版本已是最新");
  // This way of checking passes no `onAnswer`, so the press on 取消 leaves the stored count alone.
  await check(newer, checkAppVersionForUser);
  pressInDialog("取消");
  expect(count()).toBe(before);
});

test("a downloaded package is offered until it is declined or installed, and is then deleted", () => {
  const deletions = vi.spyOn(apkFile, "deleteApks");
  keepDownloadedApk("/a.apk", "231");
  expect(checkDownloadedApk("230")).toBe(true);
  expect(deletions).not.toHaveBeenCalled();
  pressInDialog("暂不安装");
  // The array is evaluated from left to right, so the number is read after the check. Declining
  // deleted once, and the check, which finds no path any more, deletes a second time.
  expect([checkDownloadedApk("230"), deletions.mock.calls.length]).toEqual([false, 2]);
  keepDownloadedApk("/a.apk", "231");
  // The app now has build 231 itself, so the package is no longer newer. It counts as installed
  // and is deleted.
  expect([checkDownloadedApk("231"), deletions.mock.calls.length]).toEqual([false, 3]);
});

test("a package must come over HTTPS, and its version can't change the folder of its file", () => {
  // Without its slashes this version becomes "..2.4.0", which is a plain part of a file name and
  // no path.
  const of = (downloadAddress: string) => packageOf({ downloadAddress, version: "../2.4.0/" });
  expect(of(`${addresses.files}/a.apk`).address).toBe(`${addresses.files}/a.apk`);
  expect(of("https://files.example/a.apk").version).toBe("..2.4.0");
  // The third address merely begins like the file server's. It is refused because the comparison
  // includes the slash after the host.
  for (const address of ["http://files.example/a.apk", "//files.example/a.apk", `${addresses.files}.example/a.apk`, ""])
    expect(() => of(address)).toThrow();
});

describe("the privacy policy", () => {
  // 9999 is the number stored by the first consent. It isn't below 3, so nothing is asked, and it
  // is replaced by 3. In the second case 3 is below 4, so the user is asked and the agreed number
  // stays 3.
  test.each([
    ["counts as accepted by the first consent", 9999, 3, { agreed: 3, current: 3, asks: false }],
    ["needs a new consent after a change", 3, 4, { agreed: 3, current: 4, asks: true }],
    ["needs no new consent without a change", 4, 4, { agreed: 4, current: 4, asks: false }],
  ])("%s", async (_, agreed, agreePolicyVersion, expected) => {
    saveAgreedPolicyNumber(agreed);
    // With the app's own build number no update is offered, but the policy number is still
    // processed.
    await check({ buildNumber: "230", isRequire: 1, agreePolicyVersion });
    const found = { agreed: readAgreedPolicyNumber(), current: readNewPolicyNumber(), asks: readPolicyRefresh() };
    expect(found).toEqual(expected);
  });
});

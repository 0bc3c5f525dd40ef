import { beforeEach, expect, test, vi } from "vitest";
import { dialogText } from "../../../tests/screen";
import { androidPictures } from "./androidPictures";
import { PermissionHelper } from "./PermissionHelper";
import { type AppPermission, type PermissionStatus, permissions } from "./permissions";

test.each([
  [26, "READ_EXTERNAL_STORAGE", "WRITE_EXTERNAL_STORAGE"],
  [29, "READ_EXTERNAL_STORAGE", "WRITE_EXTERNAL_STORAGE"],
  [30, "READ_EXTERNAL_STORAGE", undefined],
  [33, "READ_MEDIA_IMAGES", undefined],
])("at API level %i, Android needs %s to read pictures and %s to save one", (level, toSee, toAdd) => {
  expect(androidPictures(level)).toEqual({ toSee, toAdd });
});

const phone = globalThis as { simulatedPermissions?: Partial<Record<AppPermission, PermissionStatus>> };

beforeEach(() => {
  vi.useFakeTimers();
});

test.each<[string, AppPermission[], typeof phone.simulatedPermissions, string, number]>([
  ["all permissions are granted", ["camera", "photos"], { photos: "limited" }, "granted", 0],
  [
    "one permission is refused for good",
    ["notifications", "savePhotos"],
    { notifications: "permanentlyDenied" },
    "denied",
    1,
  ],
  ["the phone itself forbids the permission", ["savePhotos"], { savePhotos: "restricted" }, "denied", 0],
])("reports the outcome when %s", async (_, wanted, answers, outcome, settingsOpened) => {
  phone.simulatedPermissions = answers;
  const openSettings = vi.spyOn(permissions, "openSettings");
  const outcomes: string[] = [];
  const request = PermissionHelper.requestWithRationale("用于上传头像", wanted, () => outcomes.push("granted"), {
    onDenied: () => outcomes.push("denied"),
  });
  await vi.advanceTimersByTimeAsync(100);
  expect(dialogText()).toContain("用于上传头像");
  await vi.runAllTimersAsync();
  await request;
  expect([dialogText(), outcomes, openSettings.mock.calls.length]).toEqual(["", [outcome], settingsOpened]);
});

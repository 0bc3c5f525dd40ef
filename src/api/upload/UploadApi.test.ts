/*
 * Runs uploads against a simulated back-end: one test logs in and follows an avatar and an
 * identity card through to their results, the other replaces a reply with a refusal and checks the
 * error that reaches the caller.
 */
import { expect, test } from "vitest";
import { sessionStore } from "@/core/store/SessionStore";
import { worldAt } from "../../../tests/world";
import { UserCenterApi } from "../user/UserCenterApi";
import { UploadApi } from "./UploadApi";

const world = worldAt(location.origin);
const picture = "data:image/png;base64,iVBORw0KGgo=";

test("a logged-in user uploads an avatar and an identity card", async () => {
  await world.reset();
  const user = await UserCenterApi.login("13800000001", "123456", "sms");
  sessionStore.setToken(user.accessToken ?? "");

  const avatar = await UploadApi.uploadAvatar(picture, "1-headerImage.jpg");
  // The type is that of the picture's data, although the file name ends in ".jpg".
  expect((await fetch(avatar)).headers.get("content-type")).toBe("image/png");
  expect((await UserCenterApi.getMemberInfo())?.avatar).toBe(avatar);

  const recognised = await UploadApi.recognizeIdCard("1", user.mobile, picture, "2ocr1.jpg");
  expect(recognised).toMatchObject({ certificateType: "0", custName: "林青山" });
  const [request] = await world.requests("/user/idcard/ocr");
  // In a multipart body a blank line separates a field's header from its value, hence the two line
  // breaks.
  expect(request?.body).toContain('name="mobile"\r\n\r\n13800000001');
});

test("a refused upload fails with the reply's message, and without a level", async () => {
  await world.reply({ path: "/user/avatar/upload", body: { code: "A0601", msg: "图片过大", level: 1 } });
  // The reply carries level 1, but the error's level must be undefined.
  const failure = { code: "A0601", message: "图片过大", level: undefined };
  await expect(UploadApi.uploadAvatar(picture, "1.jpg")).rejects.toMatchObject(failure);
});

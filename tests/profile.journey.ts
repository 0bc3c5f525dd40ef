import { expect, test } from "vitest";
import { appInBrowser, fill, press } from "./browser";

const app = appInBrowser();

/** A picture of 80 × 60 pixels. */
const photo = { name: "photo.svg", mimeType: "image/svg+xml", buffer: Buffer.from(svg()) };

function svg(): string {
  return '<svg xmlns="http://www.w3.org/2000/svg" width="80" height="60"><rect width="80" height="60" fill="teal"/></svg>';
}

test("a message about the avatar leads to the page where it is changed, and the tab shows the new one", async () => {
  const page = await app.open('/?open=HomePage&args={"initTab":"my"}', { uid: 10001 });
  for (const _ of ["first", "second"]) await press(page, "我知道了");
  await press(page, /^消息/);
  await press(page, /^账户动态/);
  await press(page, /^头像审核未通过/);
  await press(page, /^林青山/);
  const chooser = page.waitForEvent("filechooser");
  await press(page, "从相册选择");
  await (await chooser).setFiles(photo);
  await press(page, "完成");
  const uploaded = page.locator('img[src*="/files/uploads/"]').filter({ visible: true });
  await uploaded.waitFor();
  const size = await uploaded.evaluate((image: HTMLImageElement) => [image.naturalWidth, image.naturalHeight]);
  expect(size).toEqual([60, 60]);
  await press(page, /^昵称/);
  await fill(page, "昵称", "山里人");
  await press(page, "保存");
  for (const name of ["个人中心", "账户动态", "消息中心"]) {
    await page.getByRole("heading", { name, exact: true }).waitFor();
    await page.goBack();
  }
  await page.getByText("山里人", { exact: true }).filter({ visible: true }).waitFor();
  await uploaded.waitFor();
});

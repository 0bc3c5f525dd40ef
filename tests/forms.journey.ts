import { expect, test } from "vitest";
import { appInBrowser } from "./browser";

const app = appInBrowser();

function open(page: string, args: object) {
  return app.open(`/?open=${page}&args=${encodeURIComponent(JSON.stringify(args))}`);
}

test("a long form scrolls to the row that keeps it from being submitted", async () => {
  const page = await open("OpeningPersonalInfoPage", { draft: { nationality: "CN" }, isResumed: true });
  const name = page.getByLabel("实名认证用户姓名");
  const top = async () => (await name.boundingBox())?.y ?? 0;
  await page.getByRole("button", { name: "下一步" }).scrollIntoViewIfNeeded();
  const header = await page.getByText("设置交易密码").boundingBox();
  const headerEnd = (header?.y ?? 0) + (header?.height ?? 0);
  expect(await top()).toBeLessThan(headerEnd);
  await page.getByRole("button", { name: "下一步" }).click();
  await page.getByText("请输入证件姓名").waitFor();
  await expect.poll(top).toBeGreaterThan(headerEnd);
});

test("after a choice, the focus moves to the next empty input", async () => {
  const page = await open("BeneficiaryFormPage", { beneficiarySelf: false });
  await page.getByRole("button", { name: "证件类型" }).click();
  await page.getByText("中国护照").click();
  await page.keyboard.type("E12345678");
  await page.keyboard.press("Enter");
  await page.getByRole("button", { name: "确定" }).click();
  await page.keyboard.type("1");
  expect(await page.getByLabel("证件号", { exact: true }).inputValue()).toBe("E12345678");
  expect(await page.getByLabel("地址", { exact: true }).inputValue()).toBe("1");
});

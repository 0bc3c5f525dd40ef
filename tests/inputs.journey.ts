import type { Page } from "playwright-core";
import { expect, test } from "vitest";
import { appInBrowser, placeOf } from "./browser";

const app = appInBrowser();

async function openPieces(section: string): Promise<Page> {
  const page = await app.open(`/?open=GalleryPage&args=${encodeURIComponent(JSON.stringify({ section }))}`);
  await page.getByText("组件").waitFor();
  return page;
}

/** Completes with the text of an input, where "|" stands for the caret. */
function typed(page: Page, label: string): Promise<string> {
  return page.getByLabel(label, { exact: true }).evaluate((input) => {
    const { value, selectionStart } = input as HTMLInputElement;
    return `${value.slice(0, selectionStart ?? 0)}|${value.slice(selectionStart ?? 0)}`;
  });
}

test("a key that would make an invalid amount changes neither the text nor the caret", async () => {
  const page = await openPieces("输入项");
  await page.getByLabel("买入金额").pressSequentially("12.34");
  await page.keyboard.press("ArrowLeft");
  for (const key of ["5", ".", "x"]) await page.keyboard.press(key);
  expect(await typed(page, "买入金额")).toBe("12.3|4");
});

test("an input method can compose freely, and only the finished text is checked", async () => {
  const page = await openPieces("输入项");
  const keyboard = await page.context().newCDPSession(page);
  const compose = (text: string) =>
    keyboard.send("Input.imeSetComposition", { text, selectionStart: text.length, selectionEnd: text.length });
  await page.getByLabel("请输入姓名").focus();
  await page.keyboard.press("End");
  for (const text of ["s", "si ma", "si ma xiang ru"]) await compose(text);
  expect(await typed(page, "请输入姓名")).toBe("张三si ma xiang ru|");
  await keyboard.send("Input.insertText", { text: "司马相如先生" });
  await page.getByText("最多可输入6个字符").waitFor();
  expect(await typed(page, "请输入姓名")).toBe("张三|");
  await keyboard.send("Input.insertText", { text: "司马相如" });
  await expect.poll(() => typed(page, "请输入姓名")).toBe("张三司马相如|");
});

test("a picker's wheel follows the mouse and stops at a row, and another province shows its own cities", async () => {
  const page = await openPieces("选择");
  await page.getByRole("button", { name: "地区", exact: true }).click();
  const provinces = page.getByRole("radiogroup").first();
  const chosen = (column: number) =>
    page.getByRole("radiogroup").nth(column).getByRole("radio", { checked: true }).textContent();
  const { x, y } = await placeOf(provinces);
  await page.mouse.move(x + 50, y + 150);
  await page.mouse.down();
  await page.mouse.move(x + 50, y + 110, { steps: 4 });
  await page.mouse.move(x + 50, y + 75, { steps: 4 });
  await page.waitForTimeout(200);
  await page.mouse.up();
  await expect.poll(() => chosen(0)).toBe("四川省");
  expect(await chosen(1)).toBe("成都市");
  await page.getByRole("button", { name: "确定" }).click();
  await page.getByText("2-0-0").waitFor();
});

test("a code is typed in order, wherever its cells were tapped", async () => {
  const page = await openPieces("密码格");
  const code = page.getByLabel("交易密码");
  await code.pressSequentially("123");
  await code.tap({ position: { x: 5, y: 10 } });
  await page.keyboard.type("4");
  expect(await code.inputValue()).toBe("1234");
});

test("a dialog keeps its button in reach, however long its text is", async () => {
  const page = await openPieces("对话框");
  await page.getByRole("button", { name: "长文" }).click();
  const known = page.getByRole("button", { name: "我知道了" });
  const { y, height } = await placeOf(known);
  expect(y + height).toBeLessThan(812);
  await known.click();
  await known.waitFor({ state: "detached" });
});

test("the second of two quick taps does nothing in the sheet that the first one opened", async () => {
  const page = await openPieces("对话框");
  const { x, y } = await placeOf(page.getByRole("button", { name: "协议文件" }));
  // Both taps are sent at once, because on a busy machine the second would otherwise come too late.
  await Promise.all([1, 2].map(() => page.touchscreen.tap(x + 20, y + 15)));
  const sheet = page.getByText("请选择协议文件");
  await sheet.waitFor();
  await page.waitForTimeout(300);
  expect(await sheet.isVisible()).toBe(true);
});

/*
 * Checks the page stack through the functions that pages call, with dialogs, captchas and loading
 * overlays on top of it. Pages opened by `open` write their results and cover changes to one
 * shared `log`, and `logged` empties it, so an assertion sees only what has happened since the log
 * was last emptied. Before each test, the stack goes back to a single `HomePage`, which logs
 * nothing.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { captchaAfter, formerCaptcha } from "@/core/net/captcha";
import { openPages } from "../../../tests/screen";
import { showAlertDialog } from "../dialog/alerts";
import type { DialogBuilder } from "../dialog/DialogBuilder";
import { dialogLayer } from "../dialog/DialogLayer";
import { withLoading } from "../dialog/loading";
import { closeDownTo, closeTopPage, goBack, pushPage, pushReplacementPage, resetToPage } from "./navigation";
import { type OpenPage, pageStack } from "./PageStack";
import { pressBack } from "./useBackKey";

const log: string[] = [];

/** Opens a page that logs its result, and when it is covered and uncovered. */
function open(title: string): OpenPage {
  pushPage("PdfViewerPage", { title }).then((value) => log.push(`${title} gave ${value}`));
  // The navigator reports a push to `pageStack.changed` synchronously, so `top` is already the new
  // page.
  const page = pageStack.top as OpenPage;
  page.onCovered(() => log.push(`${title} covered`));
  page.onUncovered(() => log.push(`${title} uncovered`));
  return page;
}

async function logged(): Promise<string[]> {
  // Cover changes are logged at once, but results arrive in promise callbacks, which need this
  // turn of the microtask queue.
  await Promise.resolve();
  return log.splice(0);
}

beforeEach(() => {
  resetToPage("HomePage");
  log.length = 0;
});

test("each page completes with its own result, once, even if it closes below others", async () => {
  const [a, b] = [open("a"), open("b")];
  open("c");
  // c stays on top, so no page is uncovered. The second call finds b gone from the order, and its
  // promise has already settled with 1.
  b.close(1);
  b.close(2);
  expect(await logged()).toEqual(["a covered", "b covered", "b gave 1"]);
  a.closeAbove();
  expect(await logged()).toEqual(["a uncovered", "c gave undefined"]);
  closeDownTo("HomePage");
  closeTopPage("the lowest page stays");
  expect([await logged(), openPages()]).toEqual([["a gave undefined"], ["HomePage"]]);
});

test("a replaced page completes with the result of the last page that has replaced it", async () => {
  open("a");
  for (const title of ["b", "c"]) pushReplacementPage("PdfViewerPage", { title });
  expect(await logged()).toEqual([]);
  closeTopPage("done");
  // The result of a follows that of b, which follows that of c. Each link takes more microtasks,
  // so the single one in `logged` would be too few.
  await new Promise((resolve) => setTimeout(resolve));
  expect(await logged()).toEqual(["a gave done"]);
});

test("a closed page can still close the pages above its former place", async () => {
  const [, b, c] = [open("a"), open("b"), open("c")];
  open("d");
  c.close();
  b.close();
  // c has closed and passes the call to b, which was beneath it. b has closed too and passes it to
  // a, which is open and closes d.
  c.closeAbove();
  expect(openPages()).toEqual(["HomePage", "PdfViewerPage"]);
  const [lowest] = pageStack.open;
  resetToPage("HomePage");
  open("e");
  // Nothing was beneath this page, so the call goes to the lowest page that is open now, and e
  // closes.
  lowest?.closeAbove();
  expect(openPages()).toEqual(["HomePage"]);
  await logged();
});

test("after a closed captcha, the back key closes the page, and the waiting request fails", async () => {
  open("a");
  const captcha = captchaAfter(formerCaptcha());
  withLoading(() => captcha.isPassed);
  // Only `Date` is faked: the clock jumps ahead by a second, while real timers keep running.
  vi.useFakeTimers({ toFake: ["Date"], now: Date.now() + 1_000 });
  pressBack();
  vi.useRealTimers();
  expect(openPages()).toEqual(["HomePage"]);
  expect(await captcha.isPassed).toBe(false);
});

test.each([
  ["arrow", goBack],
  ["key", pressBack],
])("a page can ask before the back %s closes it", (_, leave) => {
  let asksFirst = true;
  open("a").onBack(() => asksFirst);
  leave();
  expect(openPages()).toEqual(["HomePage", "PdfViewerPage"]);
  asksFirst = false;
  leave();
  expect(openPages()).toEqual(["HomePage"]);
});

test("a double tap opens one page, and only the first tap gets its result", async () => {
  open("a");
  open("a");
  closeTopPage("paid");
  expect([await logged(), openPages()]).toEqual([["a gave paid"], ["HomePage"]]);
});

test("a prepared page is shown when its name is first pushed without arguments", () => {
  pageStack.prepare("UserPasswordLogonPage");
  const openLogin = (onDone?: () => void) => pageStack.push("UserPasswordLogonPage", { onDone }).id;
  // If the prepared page has id 5, the call with a callback creates 6, the next takes 5, and the
  // last creates 7. `{ onDone: undefined }` counts as no arguments.
  const [withArguments, first, second] = [openLogin(() => {}), openLogin(), openLogin()];
  expect(first).toBeLessThan(withArguments);
  expect(second).toBeGreaterThan(withArguments);
});

test("a dialog is covered with its page, and stays open after the page only if it was visible", () => {
  const states = (...dialogs: DialogBuilder[]) => {
    // A dialog that is closing can still be listed as visible, so it is left out.
    const visible = dialogLayer.visible.filter(({ isClosing }) => !isClosing).map(({ builder }) => builder);
    return dialogs.map((dialog) => (visible.includes(dialog) ? "in view" : dialog.isShowing ? "covered" : "gone"));
  };
  const a = open("a");
  const sheet = showAlertDialog("on a");
  const b = open("b");
  const notice = showAlertDialog("on b");
  notice.onClosed = () => log.push("notice closed");
  expect(states(sheet, notice)).toEqual(["covered", "in view"]);
  b.close();
  expect(states(sheet, notice)).toEqual(["in view", "in view"]);
  sheet.dismiss();
  expect(states(sheet, notice)).toEqual(["gone", "in view"]);
  open("c");
  a.close();
  notice.dismiss();
  // The log also holds the pages' entries, hence the filter. A single match proves that `onClosed`
  // ran just once.
  expect([states(notice), log.filter((line) => line === "notice closed")]).toEqual([["gone"], ["notice closed"]]);
});

test("the loading overlay stays until the last request has ended, even if the page closes", async () => {
  const ends: (() => void)[] = [];
  const request = () => new Promise<void>((resolve) => ends.push(resolve));
  // The loading overlay is recognized by having no page, unlike a dialog that belongs to one.
  const isLoading = () => dialogLayer.dialogs.some(({ page, isClosing }) => page === undefined && !isClosing);
  open("a");
  const requests = [withLoading(request), withLoading(request)];
  closeTopPage();
  // The later request ends first, so the overlay must wait for the earlier one.
  ends[1]?.();
  await requests[1];
  expect(isLoading()).toBe(true);
  ends[0]?.();
  await requests[0];
  expect(isLoading()).toBe(false);
});

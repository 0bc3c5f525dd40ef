import { type Browser, chromium, type Locator, type Page } from "playwright-core";
import { afterAll, beforeAll, beforeEach } from "vitest";
import { serve } from "../dev/server/serve";
import { tradingMorning } from "./clock";
import { storedSession } from "./storedSession";
import { worldAt } from "./world";

/**
 * The exported app in a real browser, with an outside world of its own that starts anew with each test.
 * Each `open` is another phone; what it stores goes with it.
 */
export function appInBrowser() {
  let browser: Browser;
  let server: Awaited<ReturnType<typeof serve>>;

  beforeAll(async () => {
    server = await serve(0);
    browser = await chromium.launch({ executablePath: process.env.CHROMIUM ?? chromium.executablePath() });
  });
  beforeEach(() => worldAt(server.origin).reset(tradingMorning));
  afterAll(async () => {
    await browser?.close();
    server?.server.closeAllConnections();
    server?.server.close();
  });

  return {
    get origin() {
      return server.origin;
    },
    get world() {
      return worldAt(server.origin);
    },
    /**
     * `path` chooses the first page and the system: "/?open=FundSearchPage&host=ios". With `uid` somebody has logged
     * in before: 10001 is the first of the simulated users.
     */
    async open(path = "/", { uid }: { uid?: number } = {}): Promise<Page> {
      const context = await browser.newContext({
        baseURL: server.origin,
        viewport: { width: 375, height: 812 },
        hasTouch: true,
        locale: "zh-CN",
        timezoneId: "Asia/Shanghai",
      });
      if (uid) {
        const token = `session-of-${uid}`;
        await worldAt(server.origin).change({ sessions: { [token]: uid } });
        await context.addInitScript((stored) => {
          if (!localStorage.length) Object.assign(localStorage, stored);
        }, storedSession(token));
      }
      const page = await context.newPage();
      await page.goto(path);
      return page;
    },
  };
}

/** Covered pages are still there, but out of sight. */
const inView = { visible: true };

export function button(page: Page, name: string | RegExp): Locator {
  return page.getByRole("button", { name, exact: true }).filter(inView);
}

export function press(page: Page, name: string | RegExp): Promise<void> {
  return button(page, name).click();
}

export function fill(page: Page, label: string, text: string): Promise<void> {
  return page.getByLabel(label, { exact: true }).filter(inView).fill(text);
}

/**
 * Where something lies, for fingers that are led by coordinates, once a finger reaches it: a page that has just opened
 * takes none, nor does a sheet on its way up. `taker` is what takes it, where that is something around it.
 */
export async function placeOf(what: Locator, taker = what) {
  await taker.click({ trial: true });
  return (await what.boundingBox()) ?? { x: 0, y: 0, width: 0, height: 0 };
}

/** Turns the mouse wheel over something, once that takes it. */
export async function turnWheel(over: Locator, distance: number): Promise<void> {
  await over.hover();
  await over.page().mouse.wheel(0, distance);
}

/** Real fingers, which the browser may take over to scroll: where they touch the glass is told by `placeOf`. */
export async function touchscreenOf(page: Page) {
  const glass = await page.context().newCDPSession(page);
  return (type: "touchStart" | "touchMove" | "touchEnd", ...touchPoints: { x: number; y: number; id?: number }[]) =>
    glass.send("Input.dispatchTouchEvent", { type, touchPoints });
}

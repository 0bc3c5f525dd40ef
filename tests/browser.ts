import { type Browser, chromium, type Locator, type Page } from "playwright-core";
import { afterAll, beforeAll, beforeEach } from "vitest";
import { serve } from "../dev/server/serve";
import { tradingMorning } from "./clock";
import { storedSession } from "./storedSession";
import { worldAt } from "./world";

/**
 * Runs the exported app in a real browser, with simulated servers that are reset before each test. Each `open` has a
 * storage of its own, like another phone.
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
     * Opens the app. `path` may name the first page and the system, such as "/?open=FundSearchPage&host=ios". `uid` is
     * a user who is already logged in, such as 10001 for 林青山. Without `uid`, the app starts as on a new phone.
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

/** Excludes the elements of covered pages, which stay in the document. */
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
 * Completes with an element's place once it can be tapped, because pages and sheets that have just opened ignore taps.
 * `taker` is the element that gets the tap, if it isn't `what` itself.
 */
export async function placeOf(what: Locator, taker = what) {
  await taker.click({ trial: true });
  return (await what.boundingBox()) ?? { x: 0, y: 0, width: 0, height: 0 };
}

/** Turns the mouse wheel over an element, once the mouse can reach the element. */
export async function turnWheel(over: Locator, distance: number): Promise<void> {
  await over.hover();
  await over.page().mouse.wheel(0, distance);
}

/** Completes with a function that sends single touch events, with which a test drags and scrolls like a finger. */
export async function touchscreenOf(page: Page) {
  const glass = await page.context().newCDPSession(page);
  return (type: "touchStart" | "touchMove" | "touchEnd", ...touchPoints: { x: number; y: number; id?: number }[]) =>
    glass.send("Input.dispatchTouchEvent", { type, touchPoints });
}

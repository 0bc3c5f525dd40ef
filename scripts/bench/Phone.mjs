/** How many times slower than this machine the simulated phones are. */
const SLOWDOWN = 4;

/** In milliseconds. After a page is left, the browser is busy with cleaning up for this long. */
const TAKING_DOWN = 1_000;

/** Quick swipes upwards: how many, from where to where in pixels, and how fast in pixels per millisecond. */
const SWIPE = { times: 4, from: 740, to: 140, speed: 2.5 };

/** A simulated phone in a browser. A page counts as started when it contains an element that matches `awaited`. */
export class Phone {
  static async open(browser, origin, awaited = "[dir=auto]") {
    const context = await browser.newContext({
      baseURL: origin,
      viewport: { width: 375, height: 812 },
      hasTouch: true,
      locale: "zh-CN",
      timezoneId: "Asia/Shanghai",
    });
    await context.addInitScript(stopwatch, awaited);
    const page = await context.newPage();
    const session = await context.newCDPSession(page);
    await session.send("Emulation.setCPUThrottlingRate", { rate: SLOWDOWN });
    return new Phone(page, session);
  }

  constructor(page, session) {
    this.page = page;
    this.session = session;
  }

  /** Opens an address. Completes with the milliseconds until the awaited element was painted. */
  async start(path) {
    // The previous page is left first, so that its cleaning up isn't measured.
    await this.page.goto("about:blank");
    await this.page.waitForTimeout(TAKING_DOWN);
    await this.page.goto(path, { waitUntil: "commit" });
    return this.page.evaluate(() => window.stopwatch.started);
  }

  /**
   * Presses a text. Completes with the milliseconds until `awaited` was painted, a text that wasn't on the screen
   * before.
   */
  async press(pressed, awaited) {
    const time = this.page.evaluate((text) => window.stopwatch.fromPressUntilPainted(text), awaited);
    await this.page.getByText(pressed, { exact: true }).last().click();
    return time;
  }

  /** Goes back from the page that shows this text. */
  async back(shown) {
    await this.page.goBack();
    await this.page.getByText(shown, { exact: true }).waitFor({ state: "detached" });
  }

  /** Scrolls down from the top with quick swipes. Completes with the length of the longest frame, in milliseconds. */
  async swipe() {
    await this.page.evaluate(() => {
      for (const view of document.querySelectorAll("div")) view.scrollTop = 0;
    });
    await this.page.waitForTimeout(300);
    await this.page.evaluate(() => window.stopwatch.startFrames());
    for (let swipe = 0; swipe < SWIPE.times; swipe++) {
      await this.touch("touchStart", SWIPE.from);
      const start = performance.now();
      for (let y = SWIPE.from; y > SWIPE.to; y = SWIPE.from - (performance.now() - start) * SWIPE.speed) {
        await this.touch("touchMove", y);
        await this.page.waitForTimeout(8);
      }
      await this.touch("touchEnd");
    }
    return this.page.evaluate(() => window.stopwatch.longestFrame());
  }

  touch(type, y) {
    return this.session.send("Input.dispatchTouchEvent", { type, touchPoints: y === undefined ? [] : [{ x: 200, y }] });
  }

  /**
   * Holds a finger on a chart and moves it to and fro. Completes with the length of the longest frame, in milliseconds.
   */
  async drag({ x, y, width, height }) {
    const moveTo = (share) => this.page.mouse.move(x + width / 2, y + height * share);
    await moveTo(0.2);
    await this.page.mouse.down();
    await this.page.waitForTimeout(500);
    await this.page.evaluate(() => window.stopwatch.startFrames());
    for (let step = 0; step < 60; step++) {
      await moveTo(0.5 - 0.3 * Math.cos(step / 10));
      await this.page.waitForTimeout(16);
    }
    const longest = await this.page.evaluate(() => window.stopwatch.longestFrame());
    await this.page.mouse.up();
    return longest;
  }

  /**
   * Completes with the used memory in megabytes, after a garbage collection. Compiled code isn't counted, because it
   * keeps growing.
   */
  async memory() {
    const parts = [];
    const keep = ({ chunk }) => parts.push(chunk);
    this.session.on("HeapProfiler.addHeapSnapshotChunk", keep);
    await this.session.send("HeapProfiler.collectGarbage");
    await this.session.send("HeapProfiler.takeHeapSnapshot");
    this.session.off("HeapProfiler.addHeapSnapshotChunk", keep);
    const { snapshot, nodes } = JSON.parse(parts.join(""));
    const { node_fields: fields, node_types: types } = snapshot.meta;
    const [type, size] = [fields.indexOf("type"), fields.indexOf("self_size")];
    const code = types[type].indexOf("code");
    let sum = 0;
    for (let node = 0; node < nodes.length; node += fields.length) {
      if (nodes[node + type] !== code) sum += nodes[node + size];
    }
    return sum / 1024 / 1024;
  }
}

/**
 * Defines `window.stopwatch`. Runs in the page before the app's scripts. Times are counted from the opening of the
 * page.
 */
function stopwatch(awaited) {
  // Completes with the time of the next paint, before other waiting tasks run.
  const nextPaint = () =>
    new Promise((resolve) => {
      const tell = () => resolve(performance.now());
      requestAnimationFrame(() => scheduler.postTask(tell, { priority: "user-blocking" }));
    });

  /** Completes with the time of the first paint after `holds` has become true. */
  const whenPainted = (holds) =>
    new Promise((resolve) => {
      const look = () => {
        if (!holds()) return;
        observer.disconnect();
        nextPaint().then(resolve);
      };
      const observer = new MutationObserver(look);
      observer.observe(document, { subtree: true, childList: true, characterData: true, attributes: true });
      look();
    });

  const isThere = (text) =>
    [...document.querySelectorAll("[dir=auto]")].some(
      (element) => element.textContent === text && element.checkVisibility(),
    );

  const frames = [];
  let measuring = 0;

  window.stopwatch = {
    // Begins at once, because a later call would have to wait while the app draws its first frame.
    started: whenPainted(() => document.querySelector(awaited)),

    fromPressUntilPainted: (text) =>
      new Promise((resolve) => {
        const onPress = async ({ timeStamp }) => resolve((await whenPainted(() => isThere(text))) - timeStamp);
        addEventListener("pointerup", onPress, { capture: true, once: true });
      }),

    startFrames() {
      let last = performance.now();
      const measure = (now) => {
        frames.push(now - last);
        last = now;
        measuring = requestAnimationFrame(measure);
      };
      measuring = requestAnimationFrame(measure);
    },

    longestFrame() {
      cancelAnimationFrame(measuring);
      return Math.max(...frames.splice(0).slice(1));
    },
  };
}

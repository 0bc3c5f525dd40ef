import { gzipSync } from "node:zlib";
import { Phone } from "./Phone.mjs";

/** Each figure is { name, value, target, isReached }; some are only there to compare with, and have no target. */

const REPETITIONS = 15;
const FIRST_TAB = "[role=tab]";

export const ms = (value) => `${Math.round(value)} ms`;
export const median = (values) => [...values].sort((one, two) => one - two)[Math.floor(values.length / 2)];

/** What is loaded until the first tab can be used, and how long it takes, beside an app of one text. */
export async function startFigures(browser, app, bare) {
  const [bareFirst, first] = await byTurns(
    () => startOnNewPhone(browser, bare),
    () => startOnNewPhone(browser, app, "[role=dialog]"),
  );
  const [barePhone, phone] = [await Phone.open(browser, bare), await Phone.open(browser, app, FIRST_TAB)];
  await introduce(phone);
  const [bareLoad, load] = [await loadOf(barePhone), await loadOf(phone)];
  const [bareSecond, second] = await byTurns(
    () => barePhone.start("/"),
    () => phone.start("/"),
  );
  const timed = (name, time, bareTime) => ({
    name,
    value: `${ms(time)} (${(time / bareTime).toFixed(1)} × the bare app's ${ms(bareTime)})`,
  });
  return [
    {
      name: "first load, gzipped",
      value: `${kilobytes(load)} (${(load / bareLoad).toFixed(2)} × the bare app's ${kilobytes(bareLoad)})`,
      target: "3 ×",
      isReached: load <= 3 * bareLoad,
    },
    timed("first start until the question for the consent", first, bareFirst),
    {
      ...timed("second start until the first tab can be used", second, bareSecond),
      target: "2 ×",
      isReached: second <= 2 * bareSecond,
    },
  ];
}

/** The medians of two times, measured by turns so that a busy machine slows both down. */
async function byTurns(measureOne, measureOther) {
  const [times, otherTimes] = [[], []];
  for (let count = 0; count < REPETITIONS; count++) {
    times.push(await measureOne());
    otherTimes.push(await measureOther());
  }
  return [median(times), median(otherTimes)];
}

async function startOnNewPhone(browser, origin, awaited) {
  const phone = await Phone.open(browser, origin, awaited);
  const time = await phone.start("/");
  await phone.page.context().close();
  return time;
}

/** The first start of the app, up to its tabs and through the guide over them. */
async function introduce({ page }) {
  await page.goto("/");
  for (const name of ["同意", "跳过", "我知道了", "我知道了"]) await page.getByRole("button", { name }).click();
}

const kilobytes = (bytes) => `${Math.round(bytes / 1024)} KB`;

/** The gzipped size of the page and all scripts that are asked for until a start is over. */
async function loadOf(phone) {
  const { page } = phone;
  const bodies = new Map();
  const keep = (response) => {
    if (/html|javascript/.test(response.headers()["content-type"] ?? "")) bodies.set(response.url(), response.body());
  };
  page.on("response", keep);
  const painted = await phone.start("/");
  page.off("response", keep);
  const later = await page.evaluate(
    (time) => performance.getEntriesByType("resource").flatMap((entry) => (entry.startTime > time ? entry.name : [])),
    painted,
  );
  for (const address of later) bodies.delete(address);
  return (await Promise.all(bodies.values())).reduce((sum, body) => sum + gzipSync(body).length, 0);
}

/** The times of the run with the shortest maximum, of three: what else the machine does meanwhile isn't the app's. */
export async function calmest(run) {
  const runs = [await run(), await run(), await run()];
  return runs.sort((one, other) => Math.max(...one) - Math.max(...other))[0];
}

/** Nobody presses anything before the start has settled. */
const SETTLING = 3_000;

/** The first page that is opened from the tabs. Each time is that of another start. */
export async function firstOpeningFigure(browser, app) {
  const phone = await Phone.open(browser, app, FIRST_TAB);
  await introduce(phone);
  const open = async () => {
    await phone.start("/");
    await phone.page.waitForTimeout(SETTLING);
    await phone.press("我的", "注册/登录");
    return phone.press("注册/登录", "忘记密码?");
  };
  const times = await calmest(async () => [await open(), await open(), await open()]);
  return pressFigure("press until the first page after the tabs is painted", times);
}

function pressFigure(name, times) {
  const [typical, worst] = [median(times), Math.max(...times)];
  return {
    name,
    value: `${ms(typical)}, at worst ${ms(worst)}`,
    target: "60 ms, at worst 150 ms",
    isReached: typical <= 60 && worst <= 150,
  };
}

/** From one page to the next and back, again and again. */
const ways = [
  { press: "注册", shows: "本机号码一键注册" },
  { press: "已有基金账号", shows: "基金账号登录" },
  { press: "忘记密码?", shows: "忘记密码" },
];
const START_OF_WAYS = "/?open=UserPasswordLogonPage";

export async function pageFigures(browser, app) {
  const phone = await Phone.open(browser, app);
  await phone.start(START_OF_WAYS);
  await phone.page.waitForTimeout(SETTLING);
  const walk = async (pages) => {
    const times = [];
    for (let count = 0; count < pages; count++) {
      const { press, shows } = ways[count % ways.length];
      times.push(await phone.press(press, shows));
      await phone.page.goBack();
      await phone.page.getByText(shows, { exact: true }).waitFor({ state: "detached" });
    }
    return times;
  };
  // The browser itself needs some pages until it has compiled what it runs often.
  await walk(15);
  const times = await calmest(() => walk(15));
  const before = await phone.memory();
  await walk(50);
  const after = await phone.memory();
  return [
    pressFigure("press until the next page is painted", times),
    {
      name: "memory after opening and closing 50 pages",
      value: `${after.toFixed(1)} MB (before: ${before.toFixed(1)} MB)`,
      target: "+5 %",
      isReached: after <= 1.05 * before,
    },
  ];
}

/** From the list of all funds to one's figures. None is opened twice: what was seen before comes sooner. */
export async function fundFigure(browser, app) {
  const phone = await openPage(browser, app, "TotalFundsPage", { investPlanableOnly: false });
  const rows = phone.page.getByText(/^\d{6}$/);
  await rows.first().waitFor();
  await phone.page.waitForTimeout(SETTLING);
  const codes = await rows.allInnerTexts();
  const openNext = async () => {
    const times = [];
    for (const code of codes.splice(0, 5)) {
      const { data } = await (await fetch(`${app}/api/market/fund/detail?productCode=${code}`)).json();
      const label = data.quotationData.leftLabel;
      times.push(await phone.press(code, label));
      await phone.page.waitForTimeout(500);
      await phone.page.goBack();
      await phone.page.getByText(label, { exact: true }).waitFor({ state: "detached" });
    }
    return times;
  };
  await openNext();
  const time = median(await calmest(openNext));
  return {
    name: "press until a fund's figures are painted",
    value: ms(time),
    target: "150 ms",
    isReached: time <= 150,
  };
}

/** The heaviest of each kind of what is scrolled, with a text that shows that it is there. */
const scrolled = [
  { name: "a table of 5,000 rows", page: "GalleryPage", args: { section: "表格" }, shows: "000002" },
  { name: "a fund's page", page: "FundDetailPage", args: { code: "000003", name: "" }, shows: "基金公告" },
];

export async function scrollFigures(browser, app) {
  const figures = [];
  for (const { name, page, args, shows } of scrolled) {
    const phone = await openPage(browser, app, page, args);
    await phone.page.getByText(shows, { exact: true }).waitFor();
    figures.push(await frameFigure(`scrolling ${name}`, () => phone.swipe(10)));
    await phone.page.context().close();
  }
  return figures;
}

/** A finger over the chart of a fund that is ten years old, in full screen. */
export async function chartFigure(browser, app) {
  const fund = { code: "000003", name: "", period: 4, points: [], markers: [] };
  const phone = await openPage(browser, app, "FundTrendChartPage", fund);
  const chart = await phone.page.getByRole("img", { name: "走势图" }).boundingBox();
  return frameFigure("a finger follows a chart of 2,500 days", () => phone.drag(chart, 200));
}

async function openPage(browser, app, name, args) {
  const phone = await Phone.open(browser, app);
  await phone.page.goto(`/?open=${name}&args=${JSON.stringify(args)}`);
  return phone;
}

/** After a first run, in which the browser compiles what it will run often. */
export async function frameFigure(what, run) {
  await run();
  const frame = Math.max(...(await calmest(run)));
  return { name: `longest frame while ${what}`, value: ms(frame), target: "34 ms", isReached: frame <= 34 };
}

/** Reading a reply of 5,000 funds into records, beside what JSON.parse takes for its text. */
export async function readingFigure(browser, reader) {
  const phone = await Phone.open(browser, reader);
  await phone.page.goto("/");
  const times = await phone.page.evaluate(async () => {
    const reply = await (await fetch("/api/market/fund/all")).json();
    const some = reply.data.totalFundList;
    const all = Array.from({ length: 5000 }, (_, index) => ({ ...some[index % some.length], code: String(index) }));
    const text = JSON.stringify({ ...reply, data: { ...reply.data, totalFundList: all } });
    const timeOf = (work) => {
      const start = performance.now();
      work();
      return performance.now() - start;
    };
    const times = Array.from({ length: 21 }, () => ({
      parsing: timeOf(() => JSON.parse(text)),
      reading: timeOf(() => window.readFunds(JSON.parse(text).data)),
    }));
    return { parsing: times.map((time) => time.parsing), reading: times.map((time) => time.reading) };
  });
  const [parsing, reading] = [median(times.parsing), median(times.reading)];
  return {
    name: "reading a reply of 5,000 funds into records",
    value: `${ms(reading)} (${(reading / parsing).toFixed(1)} × JSON.parse)`,
    target: "3 ×",
    isReached: reading <= 3 * parsing,
  };
}

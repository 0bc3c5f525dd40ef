import { gzipSync } from "node:zlib";
import { Phone } from "./Phone.mjs";

/**
 * The measurements that bench.mjs runs. Each completes with two numbers: one for the app, and one to compare it with,
 * usually that of a small app that does the same. Each gets the browser and the addresses of the app and the small
 * apps.
 */

const TURNS = 15;
/** The first turns don't count, because JavaScript is slower until it has been compiled. */
const WARMING_UP = 5;
/** In milliseconds. How long to wait after a start before something is pressed. */
const SETTLING = 3_000;
const FIRST_TAB = "[role=tab]";

const median = (values) => [...values].sort((one, two) => one - two)[Math.floor(values.length / 2)];

/**
 * Measures the app and a small app by turns, so that other work on the machine slows both down equally. Completes with
 * the median for each.
 */
export async function byTurns(measureApp, measureSmallApp) {
  const [times, smallTimes] = [[], []];
  for (let turn = 0; turn < TURNS; turn++) {
    times.push(await measureApp(turn));
    smallTimes.push(await measureSmallApp(turn));
  }
  return [times, smallTimes].map((all) => median(all.slice(WARMING_UP)));
}

export async function firstLoad(apps) {
  const [phone, barePhone] = await introducedPhones(apps);
  return [await loadOf(phone), await loadOf(barePhone)];
}

/** Measures a start until the first tab can be used. */
export async function start(apps) {
  const [phone, barePhone] = await introducedPhones(apps);
  return byTurns(
    () => phone.start("/"),
    () => barePhone.start("/"),
  );
}

async function introducedPhones({ browser, app, bare }) {
  return [await introducedPhone(browser, app), await Phone.open(browser, bare)];
}

/** Opens a simulated phone and starts the app there, so that later starts don't show the introduction. */
async function introducedPhone(browser, app) {
  const phone = await Phone.open(browser, app, FIRST_TAB);
  await phone.page.goto("/");
  for (const name of ["同意", "跳过", "我知道了", "我知道了"]) await phone.page.getByRole("button", { name }).click();
  return phone;
}

/** Completes with the gzipped size, in kilobytes, of the page and all scripts that are loaded during a start. */
async function loadOf(phone) {
  const painted = await phone.start("/");
  const addresses = await phone.page.evaluate((end) => {
    const loaded = performance.getEntriesByType("resource").filter(({ startTime }) => startTime <= end);
    return [location.href, ...loaded.flatMap(({ name }) => (name.endsWith(".js") ? name : []))];
  }, painted);
  const texts = await Promise.all(addresses.map(async (address) => (await fetch(address)).text()));
  return texts.reduce((sum, text) => sum + gzipSync(text).length, 0) / 1024;
}

/** Measures how long it takes to open a page from the tabs, each time as the first page after a new start. */
export async function firstPage({ browser, app, pages }) {
  const phone = await introducedPhone(browser, app);
  const smallPhone = await Phone.open(browser, pages);
  const open = async () => {
    await phone.start("/");
    await phone.page.waitForTimeout(SETTLING);
    await phone.press("我的", "注册/登录");
    return phone.press("注册/登录", "忘记密码?");
  };
  const openSmall = async () => {
    await smallPhone.start("/");
    return smallPhone.press("1", "空");
  };
  return byTurns(open, openSmall);
}

/** Links on the login page. `press` is the text of the link, and `shows` is a text on the page that it opens. */
const ways = [
  { press: "注册", shows: "本机号码一键注册" },
  { press: "已有基金账号", shows: "基金账号登录" },
  { press: "忘记密码?", shows: "忘记密码" },
];

async function phoneAtStartOfWays(browser, app) {
  const phone = await openPage(browser, app, "UserPasswordLogonPage");
  await phone.page.waitForTimeout(SETTLING);
  return phone;
}

async function walk(phone, turn) {
  const { press, shows } = ways[turn % ways.length];
  const time = await phone.press(press, shows);
  await phone.back(shows);
  return time;
}

export async function nextPage({ browser, app, pages }) {
  const phone = await phoneAtStartOfWays(browser, app);
  return byTurns((turn) => walk(phone, turn), await emptyPage(browser, pages));
}

/** Returns a function that measures how long an empty page takes to open, to compare other pages with. */
export async function emptyPage(browser, pages) {
  const phone = await Phone.open(browser, pages);
  await phone.start("/");
  return async () => {
    const time = await phone.press("1", "空");
    await phone.page.getByText("空", { exact: true }).click();
    await phone.page.getByText("空", { exact: true }).waitFor({ state: "detached" });
    return time;
  };
}

/** Completes with the memory in megabytes after 50 pages were opened and closed, and with the memory before. */
export async function memory({ browser, app }) {
  const phone = await phoneAtStartOfWays(browser, app);
  for (let turn = 0; turn < 30; turn++) await walk(phone, turn);
  const before = await phone.memory();
  for (let turn = 0; turn < 50; turn++) await walk(phone, turn);
  return [await phone.memory(), before];
}

/**
 * Measures how long a fund takes to open from the list of all funds. Each fund is opened once, because the app shows a
 * known fund sooner.
 */
export async function fund({ browser, app, pages }) {
  const phone = await openPage(browser, app, "TotalFundsPage", { investPlanableOnly: false });
  const rows = phone.page.getByText(/^\d{6}$/);
  await rows.first().waitFor();
  await phone.page.waitForTimeout(SETTLING);
  const codes = await rows.allInnerTexts();
  const openNext = async (turn) => {
    const { data } = await (await fetch(`${app}/api/market/fund/detail?productCode=${codes[turn]}`)).json();
    const label = data.quotationData.leftLabel;
    const time = await phone.press(codes[turn], label);
    await phone.page.waitForTimeout(500);
    await phone.back(label);
    return time;
  };
  return byTurns(openNext, await emptyPage(browser, pages));
}

/**
 * Returns a function that measures the longest frame while a page scrolls. The page is ready when it shows the text
 * `shows`.
 */
export function scrolling(name, args, shows) {
  return async ({ browser, app, pages }) => {
    const phone = await openPage(browser, app, name, args);
    await phone.page.getByText(shows, { exact: true }).waitFor();
    return byTurns(() => phone.swipe(), await bareList(browser, pages));
  };
}

export async function bareList(browser, pages) {
  const phone = await Phone.open(browser, pages);
  await phone.start("/");
  return () => phone.swipe();
}

/** Measures the longest frame while a finger moves over a full-screen chart of a ten-year-old fund. */
export async function chart({ browser, app, pages }) {
  const args = { code: "000003", name: "", period: 4, points: [], markers: [] };
  const phone = await openPage(browser, app, "FundTrendChartPage", args);
  const place = await phone.page.getByRole("img", { name: "走势图" }).boundingBox();
  const smallPhone = await Phone.open(browser, pages);
  await smallPhone.start("/");
  await smallPhone.press("1", "空");
  return byTurns(
    () => phone.drag(place),
    () => smallPhone.drag(place),
  );
}

async function openPage(browser, app, name, args) {
  const phone = await Phone.open(browser, app);
  await phone.page.goto(`/?open=${name}${args ? `&args=${JSON.stringify(args)}` : ""}`);
  return phone;
}

/** Measures how long it takes to read a reply of 5,000 funds into records, compared with `JSON.parse` alone. */
export async function reading({ browser, reader }) {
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
    return Array.from({ length: 21 }, () => [
      timeOf(() => window.readFunds(JSON.parse(text).data)),
      timeOf(() => JSON.parse(text)),
    ]);
  });
  return [0, 1].map((which) => median(times.map((pair) => pair[which])));
}

import { createRequire } from "node:module";
import { calmest, frameFigure, median, ms } from "./figures.mjs";
import { Phone } from "./Phone.mjs";

/** The list of all funds, when there are 5,000 and their estimates come anew every few seconds. */
export async function fundListFigures(browser, app) {
  const phone = await Phone.open(browser, app);
  await showEstimates(phone.page);
  const funds = await serveManyFunds(phone.page, app);
  await phone.page.goto(`/?open=TotalFundsPage&args=${JSON.stringify({ investPlanableOnly: false })}`);
  await phone.page.getByText("估值", { exact: true }).waitFor();
  const scrolling = await frameFigure("scrolling 5,000 funds with new estimates", () => phone.swipe(10));

  let order = -1;
  const sortByChange = (type) => {
    order = -order;
    return phone.press("净值", firstOf(funds, type, order));
  };
  const sortAndFilter = async () => {
    const times = [];
    for (let round = 0; round < 5; round++) {
      for (const [type, name] of finerTypes) {
        times.push(await phone.press(name, firstOf(funds, type, order)));
        times.push(await sortByChange(type));
      }
    }
    return times;
  };
  await sortByChange();
  await sortAndFilter();
  const times = await calmest(sortAndFilter);
  return [
    scrolling,
    {
      name: "press until 5,000 funds are sorted or filtered",
      value: `${ms(median(times))}, at worst ${ms(Math.max(...times))}`,
      target: "60 ms",
      isReached: median(times) <= 60,
    },
  ];
}

const finerTypes = [
  [31, "混合型-偏股"],
  [40, "指数型-股票"],
];

/** The code of the fund on top: that with the largest change for the order 1, with the smallest for -1. */
function firstOf(funds, type, order) {
  const shown = funds.filter((fund) => !fund.cashFundCode && (!type || fund.secondaryFundType === type));
  return shown.reduce((first, fund) => (order * (fund.change - first.change) > 0 ? fund : first)).code;
}

async function showEstimates(page) {
  const { storedPreferences } = createRequire(import.meta.url)("../../tests/storedSession.ts");
  const stored = storedPreferences({
    qlo_baseConfig_hideRealtimeNav: false,
    qlo_baseConfig_placement: JSON.stringify({ timerDuration: 3 }),
  });
  await page.addInitScript((boxes) => Object.assign(localStorage, boxes), stored);
}

/** Makes many of the simulated market's funds, and gives them. */
async function serveManyFunds(page, app) {
  const reply = await (await fetch(`${app}/api/market/fund/all`)).json();
  const some = reply.data.totalFundList;
  const funds = Array.from({ length: 5_000 }, (_, index) => ({
    ...some[index % some.length],
    code: String(100_000 + index),
    change: ((index * 7_919) % 5_000) / 500 - 5,
  }));
  const answer = (path, dataFor) =>
    page.route(
      ({ pathname }) => pathname.endsWith(path),
      (route) => route.fulfill({ json: { ...reply, data: dataFor(new URL(route.request().url()).searchParams) } }),
    );
  await answer("/market/fund/all", () => ({ ...reply.data, totalFundList: funds }));
  await answer("/market/fund/navEstimate", (query) =>
    query
      .get("productCodes")
      .split(",")
      .map((productCode) => ({
        productCode,
        estimatedNav: 1 + Math.random(),
        estimatedChange: 10 * Math.random() - 5,
        estimatedNavUpdatable: true,
      })),
  );
  return funds;
}

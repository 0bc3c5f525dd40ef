import { createRequire } from "node:module";
import { bareList, byTurns, emptyPage } from "./figures.mjs";
import { Phone } from "./Phone.mjs";

/** Opens the list of all funds, with 5,000 of them and new estimates every few seconds. */
async function openFundList(browser, app) {
  const phone = await Phone.open(browser, app);
  await showEstimates(phone.page);
  const funds = await serveManyFunds(phone.page, app);
  await phone.page.goto(`/?open=TotalFundsPage&args=${JSON.stringify({ investPlanableOnly: false })}`);
  await phone.page.getByText("估值", { exact: true }).waitFor();
  return { phone, funds };
}

export async function fundListScrolling({ browser, app, pages }) {
  const { phone } = await openFundList(browser, app);
  return byTurns(() => phone.swipe(), await bareList(browser, pages));
}

/** Measures two kinds of taps by turns: the first reverses the order of the funds, the second chooses another type. */
export async function fundListSorting({ browser, app, pages }) {
  const { phone, funds } = await openFundList(browser, app);
  let [type, order] = [undefined, -1];
  const sortOrFilter = (turn) => {
    if (turn % 2 === 0) {
      order = -order;
      return phone.press("净值", firstOf(funds, type, order));
    }
    const [nextType, name] = finerTypes[((turn - 1) / 2) % finerTypes.length];
    type = nextType;
    return phone.press(name, firstOf(funds, type, order));
  };
  return byTurns(sortOrFilter, await emptyPage(browser, pages));
}

const finerTypes = [
  [31, "混合型-偏股"],
  [40, "指数型-股票"],
];

/**
 * Returns the code of the first fund in the list. If `order` is 1, that is the fund with the largest change, otherwise
 * the one with the smallest.
 */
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

/** Makes the page get 5,000 funds from the back-end, and completes with these funds. */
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

/*
 * Shows the profits of one month, either by day or by fund, above the totals of all holdings.
 * Month and grouping live in the page address, and the buttons hold addresses with one of them
 * changed, so no state is kept here. Both groupings come from the same list of days; the one by
 * fund is added up in the browser.
 */
import { app, plain, request } from "/sites/shared/app.js";
import { figures, profitOf, sumOf } from "/sites/shared/figures.js";

const profitRow = ({ code, name, profit }) => `
  <div class="row spread" data-do="fundProfits" data-code="${code}" data-name="${plain(name)}">
    <span class="grow">${plain(name)}</span>${profitOf(profit)}
  </div>`;

const dayRow = ({ day, profit, funds }) => `
  <details>
    <summary><span>${day}</span><b>${profitOf(profit)}</b></summary>
    <div class="list">${funds.map(profitRow).join("")}</div>
  </details>`;

/** Returns each fund's profit over all days, the highest first. */
function profitsByFund(days) {
  // Flattens the days into one list of fund records, then gathers those with the same code.
  const funds = Map.groupBy(
    days.flatMap(({ funds }) => funds),
    ({ code }) => code,
  );
  // Takes code and name from a fund's first record and replaces its profit with the sum: 1.20 on
  // one day and 0.35 on another give 1.55. The profits must be numbers, as sumOf rounds each to
  // cents.
  return [...funds.values()]
    .map((profits) => ({ ...profits[0], profit: sumOf(profits.map(({ profit }) => profit)) }))
    .sort((one, two) => two.profit - one.profit);
}

/**
 * Date.UTC counts months from 0 and carries over the year: "2000-01" with step -1 asks for month
 * -1 and gives "1999-12". UTC is needed because toISOString writes UTC; local midnight could fall
 * into the month before.
 */
function monthBeside(month, step) {
  const [year, number] = month.split("-").map(Number);
  return new Date(Date.UTC(year, number - 1 + step)).toISOString().slice(0, 7);
}

const turn = (label, { period, by }, isChosen = false) => `
  <button class="${isChosen ? "" : "quiet"}" data-do="turn" data-address="#/EarningsDetail?period=${period}&by=${by}">${label}</button>`;

async function earnings({ period: wanted, by = "day" }) {
  // Without a wanted month the back-end chooses one. The period in the reply, not the one in the
  // address, therefore drives the heading and the buttons.
  const [{ period, profit, days }, { userHoldingData }] = await Promise.all([
    request(`/site/earnings${wanted ? `?period=${encodeURIComponent(wanted)}` : ""}`),
    request("/holding/userHoldingSummary"),
  ]);
  const rows = by === "fund" ? profitsByFund(days).map(profitRow) : days.map(dayRow);
  // The month of navDate is the last one to turn to. Months as YYYY-MM sort correctly as text, so
  // a plain comparison decides whether 下个月 is enabled.
  const latestMonth = userHoldingData.navDate.slice(0, 7);
  return `
    <section class="card">
      <p class="faint">${Number(period.slice(0, 4))}年${Number(period.slice(5))}月收益(元)</p>
      <p class="number">${profitOf(profit)}</p>
      ${figures([
        ["最新收益", profitOf(userHoldingData.latestProfit)],
        ["持仓收益", profitOf(userHoldingData.holdingProfit)],
        ["累计收益", profitOf(userHoldingData.totalProfit)],
      ])}
    </section>
    <div class="turns">
      ${turn("上个月", { period: monthBeside(period, -1), by })}
      ${turn("按日", { period, by: "day" }, by !== "fund")}
      ${turn("按基金", { period, by: "fund" }, by === "fund")}
      ${period < latestMonth ? turn("下个月", { period: monthBeside(period, 1), by }) : "<button disabled>下个月</button>"}
    </div>
    <section class="card list">${rows.join("") || '<p class="faint">本月没有收益记录</p>'}</section>
    <p class="note">${plain(userHoldingData.updateState)}</p>`;
}

export const earningsActions = {
  fundProfits: ({ code, name }) => app.ask("entryFundProfitDetail", { code, name }),
};

export const earningsPages = {
  EarningsDetail: { title: "收益明细", forUser: true, view: earnings },
};

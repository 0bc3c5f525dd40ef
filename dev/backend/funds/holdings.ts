/*
 * Makes up the quarterly report of what a fund holds. `holdingsOf` first splits the fund into
 * asset classes, and the shares of stocks and funds then set the size of the individual positions
 * and industries. All steps draw from one random source, named after the portfolio and the report
 * date, so adding, removing or reordering draws changes everything drawn later.
 */
import { addDays, type Day, today } from "../calendar";
import type { Fund } from "../world/Fund";
import { companiesOf, otherCompanies } from "./companies";
import { numberOf } from "./funds";
import { kinds } from "./kinds";
import { round } from "./netValues";
import { pickSome, type Random, randomOf } from "./random";

const bonds = [
  "国债2408",
  "国开2507",
  "农发2411",
  "江汉银行二级债01",
  "清源水务MTN002",
  "华岭高速SCP005",
  "临溪银行CD118",
];

/** Returns what a fund holds according to its latest quarterly report. `undefined` before the first report. */
export function holdingsOf(funds: Record<string, Fund>, fund: Fund) {
  const reportDate = lastReportDay();
  // Days are compared as text, which works because they are written year first with padded
  // numbers. A fund established on the report day itself already has a report.
  if (fund.establishedOn > reportDate) return undefined;
  const random = randomOf(`holdings ${fund.portfolio} ${reportDate}`);
  const shares = assetShares(fund, random);
  // `assetShares` leaves out stocks for some funds. They count as 0 here, which gives empty lists
  // of stocks and industries.
  const stocks = topStocks(fund, shares.股票 ?? 0, random);
  const industries = industriesOf(fund, shares.股票 ?? 0, random);
  const topFunds = shares.基金 ? fundsHeld(funds, fund, shares.基金, random) : [];
  const topBonds = shares.债券
    ? pickSome(random, bonds, 5).map((name) => ({ name, percent: round(1 + random() * 7, 2) }))
    : [];
  return {
    assetData: {
      reportDate,
      netAsset: `${fund.scale.toFixed(2)}亿`,
      compose: Object.entries(shares).map(([name, percent]) => ({ name, percent })),
      moreThen100Percent: sumOf(Object.values(shares)) > 100.5,
    },
    industryData: industries.length > 0 ? industryData(industries, reportDate) : undefined,
    holdingStockLabel: "前十大重仓股",
    stockPercent: sumOf(stocks.map((stock) => Number(stock.percent))),
    fundPercent: sumOf(topFunds.map((held) => Number(held.percent))),
    updateDate: reportDate,
    top10Stocks: stocks,
    top10Funds: topFunds,
    topBondPercent: sumOf(topBonds.map((bond) => bond.percent)),
    topBonds,
  };
}

/** Returns the last day of the latest reported quarter. Reports are published three weeks after that day. */
function lastReportDay(): Day {
  const day = addDays(today(), -21);
  const month = Number(day.slice(5, 7));
  // Moves back to the first month of the quarter. On April 10, `day` is March 20, so month 3
  // becomes 3 - 2 = 1, and the day before January 1 is December 31 of the previous year.
  const firstMonth = String(month - ((month - 1) % 3)).padStart(2, "0");
  return addDays(`${day.slice(0, 5)}${firstMonth}-01`, -1);
}

function assetShares(fund: Fund, random: Random): Record<string, number> {
  const { type, character } = kinds[fund.kind];
  const cash = round(3 + random() * 5, 2);
  if (fund.kind === "money") return { 债券: round(58 - cash, 2), 买入返售: 22, 银行存款: round(20 + cash, 2) };
  if (type === "FOF") return { 基金: round(93 - cash, 2), 债券: 5, 银行存款: round(cash + 2, 2) };
  if (fund.name.includes("ETF联接") || fund.kind === "commodity")
    return { 基金: round(98 - cash, 2), 银行存款: round(cash + 2, 2) };
  // Stock and sector weights that add up to more than 1 count as fully invested, such as 0.9 +
  // 0.85 for "stocks". Otherwise the sector weight only matters if the stock weight is 0.
  const stocks = character.stocks + character.sector > 1 ? 1 : character.stocks || character.sector;
  if (stocks > 0.75) return { 股票: round(98 - cash, 2), 银行存款: cash, 其他: 2 };
  // The parts add up to 100 plus this number, which is what sets `moreThen100Percent`. For
  // "cautious" with 5 in cash, stocks are 0.28 * 90 = 25.2 and bonds 96 + 6 - 25.2 - 5 = 71.8.
  // With the 5 and the other 4, that makes 106.
  const borrowed = stocks === 0 ? 16 : 6;
  const stockShare = round(stocks * 90, 2);
  const parts = { 股票: stockShare, 债券: round(96 + borrowed - stockShare - cash, 2), 银行存款: cash, 其他: 4 };
  return Object.fromEntries(Object.entries(parts).filter(([, percent]) => percent > 0));
}

function topStocks(fund: Fund, share: number, random: Random) {
  if (share === 0) return [];
  const companies = [
    ...pickSome(random, companiesOf(fund.sector), 7),
    ...pickSome(random, otherCompanies(fund.sector), 3),
  ];
  // Ten positions of at most 9.5% of the stock share can't exceed that share.
  return positions(companies, share * 0.095, random);
}

function fundsHeld(funds: Record<string, Fund>, fund: Fund, share: number, random: Random) {
  const isLinked = kinds[fund.kind].type !== "FOF";
  if (isLinked) {
    const name = fund.portfolio.replace("联接", "");
    return [{ code: String(510_000 + numberOf(fund)), name, percent: share.toFixed(2), change: "0.12", changeType: 1 }];
  }
  // Funds of funds aren't among these kinds, so a fund can't hold itself.
  const held = Object.values(funds).filter(
    ({ kind, shareClass }) => shareClass === "A" && ["mixed", "pureBond", "index", "mixedBond"].includes(kind),
  );
  return positions(pickSome(random, held, 10), share * 0.12, random);
}

/** Gives each holding its percentage of the fund, the largest first, and the change since the previous report. */
function positions(held: { code: string; name: string }[], largest: number, random: Random) {
  let percent = largest;
  return held.map(({ code, name }) => {
    // Shrinks with each holding, which keeps the list in descending order. Even the first one ends
    // up below `largest`.
    percent *= 0.84 + random() * 0.14;
    const change = (random() - 0.45) * 1.8;
    const isNew = random() < 0.12;
    // The change is rounded before its sign is taken, so that one shown as zero doesn't count as a
    // rise or fall.
    return {
      code,
      name,
      percent: percent.toFixed(2),
      change: isNew ? "新进" : change.toFixed(2),
      changeType: isNew ? 0 : Math.sign(round(change, 2)),
    };
  });
}

function industriesOf(fund: Fund, share: number, random: Random): { name: string; percent: number }[] {
  if (share === 0) return [];
  const main = companiesOf(fund.sector)[0]?.industry ?? "";
  // Comparing by name matters for "america", whose industry is also that of "technology" and would
  // otherwise be listed twice.
  const others = [...new Set(otherCompanies(fund.sector).map((company) => company.industry))].filter(
    (industry) => industry !== main,
  );
  let left = share;
  const parts = [main, ...pickSome(random, others, 5)].map((name, index) => {
    // Each industry takes a fraction of what is left, so the rest stays positive. Of 90, a main
    // industry at 0.5 takes 45, and the next at 0.4 takes 18 and leaves 27.
    const percent = round(left * (index === 0 ? 0.45 + random() * 0.25 : 0.3 + random() * 0.2), 2);
    left -= percent;
    return { name, percent };
  });
  return [...parts, { name: "其他行业", percent: round(left, 2) }];
}

function industryData(industries: { name: string; percent: number }[], updateDate: Day) {
  const shown = industries.slice(0, 4);
  const rest = industries.slice(4);
  return {
    updateDate,
    industryCompose: [...shown, { name: "其他", percent: sumOf(rest.map((industry) => industry.percent)) }],
    industryComposeWhole: industries,
  };
}

function sumOf(values: number[]): number {
  return round(
    values.reduce((sum, value) => sum + value, 0),
    2,
  );
}

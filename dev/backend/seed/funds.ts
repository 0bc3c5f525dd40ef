import { addDays, addMonths, type Day, daysBetween, nextTradingDay, today } from "../calendar";
import { kinds } from "../funds/kinds";
import { managers } from "../funds/managers";
import { pickSome, type Random, randomOf } from "../funds/random";
import type { Fund, FundKind, Tenure } from "../world/Fund";
import { catalogue, issues, type Portfolio } from "./catalogue";

let established: Record<string, Fund> | undefined;

/** Returns all funds by code. Established funds are created once, because they don't depend on the current day. */
export function createFunds(): Record<string, Fund> {
  established ??= numbered(catalogue.flatMap(classesOf), 1);
  const onTheirWay = issues.flatMap(({ from, to, idea, hasAdvert, ...portfolio }) => {
    const issue = { from: addDays(today(), from), to: addDays(today(), to), idea, hasAdvert };
    const funds = classesOf({ ...portfolio, establishedOn: nextTradingDay(addDays(issue.to, 6)) });
    return funds.map((fund): Unnumbered => ({ ...fund, status: "1", issue: { ...issue }, buyers: 0 }));
  });
  const counted = Object.keys(established).filter((code) => /^\d+$/.test(code)).length;
  return { ...structuredClone(established), ...numbered(onTheirWay, counted + 1) };
}

/** A fund whose code may still be missing. `numbered` adds missing codes. */
type Unnumbered = Omit<Fund, "code"> & { code?: string };

function numbered(funds: Unnumbered[], first: number): Record<string, Fund> {
  let next = first;
  const coded = funds.map((fund) => ({ ...fund, code: fund.code ?? String(next++).padStart(6, "0") }));
  return Object.fromEntries(coded.map((fund) => [fund.code, fund]));
}

function classesOf(portfolio: Portfolio): Unnumbered[] {
  const { name, kind, classes, holdingDays, rolling, distributes, valuation, highEnd, codes } = portfolio;
  const random = randomOf(name);
  const establishedOn =
    portfolio.establishedOn ?? nextTradingDay(addDays("2017-01-03", Math.floor(random() ** 0.8 * 3200)));
  const scale = (kind === "money" ? 60 : 2) * (1 + random() ** 3 * 40);
  const shared = {
    kind,
    portfolio: name,
    sector: portfolio.sector ?? kinds[kind].usualSector,
    riskLevel: kinds[kind].riskLevel,
    establishedOn,
    status: portfolio.status ?? "0",
    managers: tenuresOf(random, kind, establishedOn),
    holdingDays,
    rolling,
    distributes,
    valuation,
    highEnd,
  } as const;
  return [...classes].map((shareClass, index) => ({
    ...shared,
    ...(codes?.[shareClass] && { code: codes[shareClass] }),
    name: `${name}${classes.length > 1 ? shareClass : ""}`,
    shareClass,
    scale: Number((scale * (index === 0 ? 1 : 0.2 + random() * 0.5)).toFixed(2)),
    buyers: Math.round(scale * (900 + random() * 3000)),
  }));
}

/** Returns one or two current managers, and the former managers of older funds. */
function tenuresOf(random: Random, kind: FundKind, establishedOn: Day): Tenure[] {
  let candidates = managers.filter((manager) => manager.field === kinds[kind].field);
  const years = Math.max(0, daysBetween(establishedOn, "2026-07-01") / 365);
  const changes = Math.min(2, Math.floor(years / 3.5 + random() * 0.6));
  const starts = [establishedOn];
  for (let change = 1; change <= changes; change++) {
    const months = ((change - 0.2 + random() * 0.4) * years * 12) / (changes + 1);
    starts.push(nextTradingDay(addMonths(establishedOn, Math.round(months))));
  }
  return starts.flatMap((from, index) => {
    const ready = candidates.filter((manager) => manager.since <= from);
    const chosen = pickSome(random, ready.length > 0 ? ready : candidates, random() < 0.25 ? 2 : 1);
    candidates = candidates.filter((manager) => !chosen.includes(manager));
    const to = starts[index + 1];
    return chosen.map((manager) => ({ managerId: manager.id, from, ...(to && { to }) }));
  });
}

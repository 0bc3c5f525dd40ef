import { pensionFundCode } from "../../../src/core/config/specialFunds";
import { addDays, type Day, momentOf, nextTradingDay, today } from "../calendar";
import { currentTime } from "../clock";
import { Refusal } from "../endpoint";
import type { Fund, FundStatus } from "../world/Fund";
import { kinds } from "./kinds";

/** Returns the fund with this code. Rejects the request if there is none. */
export function fundOf({ funds }: { funds: Record<string, Fund> }, code: unknown): Fund {
  const fund = funds[String(code)];
  if (!fund) throw new Refusal("A0400", "没有找到这只基金");
  return fund;
}

/** Returns the funds with these codes. Unknown codes are left out. */
export function fundsOf(funds: Record<string, Fund>, codes: string[]): Fund[] {
  return codes.flatMap((code) => funds[code] ?? []);
}

/** Returns the day on which a new fund opens for trading, about two months after it was established. */
export function firstOpenDay({ establishedOn }: Fund): Day {
  return nextTradingDay(addDays(establishedOn, 60));
}

/** Returns the stage of a new fund's subscription, which is open from 9:00 on its first day to 15:00 on its last. */
export function saleOf({ issue }: Fund): "ahead" | "open" | "over" | undefined {
  if (!issue) return undefined;
  if (currentTime() < momentOf(issue.from, 9 * 60)) return "ahead";
  return currentTime() < momentOf(issue.to, 15 * 60) ? "open" : "over";
}

export function statusOf(fund: Fund): FundStatus {
  if (fund.status !== "1" || saleOf(fund) !== "over") return fund.status;
  return firstOpenDay(fund) <= today() ? "0" : "9";
}

/** Returns the digits of a fund's code as a number. */
export function numberOf({ code }: Pick<Fund, "code">): number {
  return Number(code.replace(/\D/g, ""));
}

export function fundNamed(funds: Record<string, Fund>, name: string): Fund {
  const fund = Object.values(funds).find((candidate) => candidate.name === name);
  if (!fund) throw new Error(`No fund ${name}`);
  return fund;
}

/** Returns which trades a fund allows now. Flags in the fund's data take precedence over its status. */
export function tradeFlags(fund: Fund) {
  const status = statusOf(fund);
  const isOpen = !fund.issue || fund.establishedOn <= today();
  const flags = {
    purchasable: isOpen && (status === "0" || status === "6"),
    subscribable: status === "1" && saleOf(fund) === "open",
    investPlanable: isOpen && status === "0" && !fund.rolling && fund.code !== pensionFundCode,
    redeemable: isOpen && (status === "0" || status === "5"),
    convertible: isOpen && status === "0" && !fund.holdingDays && !kinds[fund.kind].type.startsWith("QDII"),
  };
  return {
    purchasable: fund.purchasable ?? flags.purchasable,
    subscribable: fund.subscribable ?? flags.subscribable,
    investPlanable: fund.investPlanable ?? flags.investPlanable,
    redeemable: fund.redeemable ?? flags.redeemable,
    convertible: fund.convertible ?? flags.convertible,
  };
}

export function isMoneyFund(fund: Fund): boolean {
  return fund.kind === "money";
}

/*
 * Serves the list of new funds and the detail page of one of them. Both replies are put together
 * from the same two parts: `listed` gives the general figures and `subscription` the sale window,
 * fees and managers. Whether a fund is on sale comes from `saleOf`, which tells "ahead", "open"
 * and "over" apart. The list also carries recommended funds, which are picked from all funds by
 * their past return.
 */
import { type Day, today } from "../../calendar";
import type { Call, Endpoints } from "../../endpoint";
import { fundFigures, fundNavWithTrade } from "../../funds/figures";
import { firstOpenDay, fundOf, saleOf } from "../../funds/funds";
import { managerOf } from "../../funds/managers";
import { changeOver, type Period } from "../../funds/netValues";
import type { Fund } from "../../world/Fund";
import { feesOf } from "./detail";
import { avatarOf, newFundManagers } from "./managerReplies";
import { noticesOf } from "./notices";

type Issue = NonNullable<Fund["issue"]>;

/** Endpoints about new funds, whose subscription is open or begins soon. */
export function registerNewIssues({ get }: Endpoints): void {
  get("/market/fund/newIssued", (call) => {
    // Keeps funds whose subscription is ahead or open. Those still ahead therefore appear in both
    // `advanceFunds` and `newDevelopFunds`.
    const newFunds = Object.values(call.world.funds).filter(
      (fund) => fund.issue && saleOf(fund) !== "over" && fund.shareClass === "A",
    );
    return {
      advanceFunds: newFunds
        .filter((fund) => saleOf(fund) === "ahead")
        .map((fund) => ({ ...listed(fund), date: dotted((fund.issue as Issue).from) })),
      newDevelopFunds: newFunds.map((fund) => ({
        ...listed(fund),
        ...subscription(fund, call),
        advertUrl: fund.issue?.hasAdvert ? `/sites/activity/funds-activity/#/NewFund?code=${fund.code}` : "",
      })),
      recommendFunds: recommendations(call.world.funds),
    };
  });

  get("/market/fund/newIssuedDetail", (call) => {
    const fund = fundOf(call.world, call.params.productCode);
    const { issue } = fund;
    const managers = newFundManagers(fund, call.world.funds, call.origin);
    // Later keys win: `fundNavWithTrade` from `listed` is replaced at the end by the full figures.
    // The single manager fields take the first manager and stay undefined if there is none.
    return {
      ...listed(fund),
      ...subscription(fund, call),
      cashFundCode: false,
      managerId: managers[0]?.managerId,
      maxProfit: managers[0]?.maxProfit,
      tenureManagingDays: managers[0]?.tenureManagingDays,
      notices: noticesOf(fund, call.origin),
      raiseStartEndTime: issue ? `${dotted(issue.from)}-${dotted(issue.to)}` : "",
      riskLevel: fund.riskLevel,
      timeLine: issue && { eventPoints: progress(fund, issue) },
      fundNavWithTrade: { ...fundFigures(fund), userHolding: false },
    };
  });
}

function listed(fund: Fund) {
  const { code, name, label, labels, value, change, secondaryFundType } = fundFigures(fund);
  return { code, name, label, labels, value, change, secondaryFundType, fundNavWithTrade: fundNavWithTrade(fund) };
}

function subscription(fund: Fund, call: Call) {
  const { world, origin, token } = call;
  const { issue } = fund;
  const manager = managerOf(fund.managers[0]?.managerId ?? "");
  const { purchaseRate, lowestRate } = feesOf(fund);
  // The texts for 09:00 on the first day and 15:00 on the last are display values; `onSell` is
  // decided separately by `saleOf`. In `open`, the token is tested first, so `call.user` isn't
  // read for a request without one.
  return {
    startSubscribeDate: issue ? `${dotted(issue.from)} 09:00` : "",
    deadline: issue ? `${dotted(issue.to)} 15:00` : "",
    manager: manager?.name,
    managerAvatar: manager && avatarOf(manager, origin),
    managerTitle: manager?.title,
    managerOutline: manager && `${manager.education}，曾任${manager.before}`,
    managerItems: newFundManagers(fund, world.funds, origin),
    outline: "一键布局，10元起购",
    recommendOutline: issue?.idea,
    tradeRate: lowestRate.toFixed(2),
    beforeDiscountRate: purchaseRate.toFixed(2),
    onSell: saleOf(fund) === "open",
    open: token !== "" && call.user.reminders.includes(fund.code),
  };
}

/** Formats a day as "2026.12.31". */
function dotted(day: Day): string {
  return day.replaceAll("-", ".");
}

function progress(fund: Fund, { from, to }: Issue) {
  const steps: [event: string, day: Day][] = [
    ["开始认购", from],
    ["认购截止", to],
    ["基金成立", fund.establishedOn],
    ["开放申赎", firstOpenDay(fund)],
  ];
  // A step counts as reached from its own day on. With a subscription from 2026-03-18 to
  // 2026-03-25, on 2026-03-20 the first step has "1" and the second "0".
  return steps.map(([event, day]) => ({ event, x: dotted(day), status: day <= today() ? "1" : "0" }));
}

/** Returns two groups of recommended funds, each with the three funds that have risen most over a period. */
function recommendations(funds: Record<string, Fund>) {
  // A fund without a return for the period gets negative infinity and so sorts behind those that
  // have one. `change` is written after `listed(fund)`, so the return over the period replaces the
  // daily change and fits `changeLabel`.
  const group = (title: string, slogan: string, kinds: Fund["kind"][], period: Period, changeLabel: string) => ({
    title,
    slogan,
    recommendFunds: Object.values(funds)
      .filter(({ kind, shareClass, status }) => kinds.includes(kind) && shareClass === "A" && status === "0")
      .map((fund) => ({ fund, change: changeOver(fund, period) ?? Number.NEGATIVE_INFINITY }))
      .sort((one, two) => two.change - one.change)
      .slice(0, 3)
      .map(({ fund, change }) => ({ ...listed(fund), change, changeLabel })),
  });
  return [
    group("业绩领跑", "长跑健将，穿越牛熊", ["mixed", "stocks"], "threeYears", "近三年涨跌幅"),
    group("稳健优选", "波动更小，拿得更安心", ["mixedBond", "pureBond", "cautious"], "year", "近一年涨跌幅"),
  ];
}

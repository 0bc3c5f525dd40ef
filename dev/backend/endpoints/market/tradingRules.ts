/*
 * Writes the texts that explain how a fund is bought and sold: timelines, fee tables and running
 * costs. Each tab combines a timeline built by `way` with fee steps from the trading code, so the
 * page shows the same rates that the fee module supplies. A fund that isn't established yet gets a
 * subscription timeline with real dates, any other one a timeline in days after T.
 */
import { shortDay, today } from "../../calendar";
import { holdingTime } from "../../funds/figures";
import { isMoneyFund } from "../../funds/funds";
import { kinds } from "../../funds/kinds";
import { type PurchaseStep, purchaseSteps, redemptionSteps } from "../../trading/fees";
import { payoutDays, settlementOf } from "../../trading/settlement";
import type { Fund } from "../../world/Fund";

/** Returns the two tabs of the trading rules: buying and selling. */
export function tradingRules(fund: Fund) {
  return [buyingRules(fund), sellingRules(fund)];
}

/** Returns the steps of a purchase with their days, from the order to the first profit. */
export function purchaseWay(fund: Fund) {
  if (fund.establishedOn > today()) return subscriptionWay(fund);
  return way("买入流程", [
    ["买入申请", "T日15:00前"],
    ["确认份额", "T+1日"],
    isMoneyFund(fund) ? ["开始收益", "T+1日"] : ["查看盈亏", "T+2日"],
  ]);
}

/** Returns the steps of a purchase before the fund's first day. The shares are confirmed after that day. */
function subscriptionWay(fund: Fund) {
  const { confirmDay, profitDay } = settlementOf(fund);
  return way("认购流程", [
    ["认购申请", "募集期内"],
    ["确认份额", shortDay(confirmDay)],
    ["查看盈亏", shortDay(profitDay)],
  ]);
}

function redemptionWay(fund: Fund) {
  // A rolling fund is redeemed when its period ends, so the wording changes; the payout day
  // depends on the fund.
  return way(fund.rolling ? "到期赎回流程" : "卖出流程", [
    [fund.rolling ? "到期日赎回申请" : "卖出申请", "T日15:00前"],
    ["确认金额", "T+1日"],
    ["资金到账", `T+${payoutDays(fund)}日`],
  ]);
}

function way(title: string, steps: [title: string, content: string][]) {
  return {
    title,
    items: steps.map(([name, content]) => ({
      title: name,
      colorStr: "FF333333",
      content,
      contentColorStr: "FF666666",
    })),
  };
}

function buyingRules(fund: Fund) {
  // These rates are percentages already, whereas the rates of the fee steps are fractions and are
  // multiplied by 100 before `percent` formats them.
  const { managementRate, custodyRate } = kinds[fund.kind];
  const serviceFee = fund.shareClass === "C" ? "0.40%/年" : "0.00%/年";
  return {
    timeLines: [purchaseWay(fund)],
    rateItem: {
      title: fund.issue ? "认购费率" : "申购费率",
      rules: purchaseSteps(fund).map(purchaseRule),
      supplement: "以上为银行卡支付的费率，从泉钱袋支付免收。",
    },
    ruleInformation: [
      {
        title: "运作费用",
        rules: {
          管理费率: `${percent(managementRate)}/年`,
          托管费率: `${percent(custodyRate)}/年`,
          销售服务费率: serviceFee,
        },
      },
      ...(fund.holdingDays ? [{ title: "持有期限", rules: { 每笔份额最短持有: holdingTime(fund.holdingDays) } }] : []),
    ],
    supplement:
      "T日为交易日，15:00之后提交的申请视为下一交易日的申请，以下一交易日的净值成交。周末和法定节假日不是交易日。",
  };
}

function purchaseRule({ from, rate, discountedRate, fixedFee }: PurchaseStep, index: number, steps: PurchaseStep[]) {
  // A step stores just its lower bound; the upper one is the start of the next step, and the last
  // step has none.
  const until = steps[index + 1]?.from;
  // Absent bounds become falsy and are filtered out. Steps from 0, 1,000,000 and 5,000,000 give
  // "金额<100万元", "100万元≤金额<500万元" and "500万元≤金额".
  const range = [from > 0 && `${from / 10_000}万元≤`, "金额", until && `<${until / 10_000}万元`];
  // A fixed fee takes precedence over a rate. Otherwise a rate of 0.015 discounted to 0.0015 shows
  // "0.15%", with "1.50%" as the original rate; without a discount that second text is empty.
  return {
    title: steps.length > 1 ? range.filter(Boolean).join("") : "全部金额",
    content: fixedFee ? `${fixedFee}元/笔` : percent(discountedRate * 100),
    contentColorStr: "FFEF3C34",
    information: rate > discountedRate ? percent(rate * 100) : "",
  };
}

function sellingRules(fund: Fund) {
  const steps = redemptionSteps(fund);
  return {
    timeLines: [redemptionWay(fund)],
    rateItem: {
      title: "赎回费率",
      rules: steps.map(({ from, rate }, index) => {
        // Works as in `purchaseRule`, but in days: steps from 7 and 30 give "7天≤持有期限<30天" for the
        // first of them.
        const until = steps[index + 1]?.from;
        const range = [from > 0 && `${from}天≤`, "持有期限", until && `<${until}天`];
        return {
          title: steps.length > 1 ? range.filter(Boolean).join("") : "全部期限",
          content: percent(rate * 100),
          contentColorStr: "FFEF3C34",
          information: "",
        };
      }),
      supplement: "按每笔份额的实际持有天数计算，先买入的份额先卖出。",
    },
    ruleInformation: [],
    supplement: "到账时间以银行实际入账为准，遇节假日顺延。",
  };
}

function percent(value: number): string {
  return `${value.toFixed(2)}%`;
}

/*
 * Shows and changes how a fund pays its dividends: in cash (1) or as new shares (0). A change is
 * only appended to `dividendChoices`. Whether it is pending or in force follows from its date at
 * each request, so nothing has to run on the day it takes effect. Both endpoints ask
 * `pendingChoice`, one to show the change and the other to refuse a second one meanwhile.
 */
import { nextTradingDay, now, today } from "../../calendar";
import { type Endpoints, Refusal } from "../../endpoint";
import { fundOf, isMoneyFund } from "../../funds/funds";
import { checkTradePassword } from "../../trading/clients";
import { paymentName } from "../../trading/payments";
import { priceDayOf } from "../../trading/settlement";
import { type Trader, traderOf } from "../../trading/trader";
import { agencies, type DividendType } from "../../world/Books";
import type { Fund } from "../../world/Fund";

export function registerDividends({ get, post }: Endpoints): void {
  get("/trade/dividend", (call) => {
    const trader = traderOf(call);
    const fund = fundOf(call.world, call.params.code);
    const { ledger } = trader;
    const pending = pendingChoice(trader, fund);
    const before = ledger.dividendType(fund.code, today());
    const after = pending?.type ?? before;
    // Shares held through other companies are left out. The method applies to the whole fund, so
    // the rows differ only in their trade account and payment name.
    const held = ledger.allPositions().filter(({ code, account }) => code === fund.code && !(account in agencies));
    return {
      dividends: held.map(({ account }) => ({
        beforeDividendType: before,
        afterDividendType: after,
        code: fund.code,
        name: fund.name,
        status: pending ? 0 : 1,
        statusContent: pending ? `${typeName(after)}(确认中)` : typeName(after),
        tradeAccount: account,
        payType: paymentName(trader, account, "card"),
      })),
      totalStatus: pending ? 0 : 1,
      totalStatusContent: pending ? "分红方式修改申请确认中，确认前不能再次修改" : "",
    };
  });

  post("/trade/modifyDividend", (call) => {
    const trader = traderOf(call);
    const fund = fundOf(call.world, call.body.code);
    checkTradePassword(trader.client, call.body.tradePasswd);
    if (isMoneyFund(fund)) throw new Refusal("A1370", "当前基金仅支持红利再投资");
    if (pendingChoice(trader, fund)) throw new Refusal("A1371", "分红方式修改申请确认中，请勿重复提交");
    // Anything other than the number 1 means reinvestment, also a missing value.
    const type: DividendType = call.body.dividendType === 1 ? 1 : 0;
    trader.books.dividendChoices.push({ code: fund.code, at: now(), type });
    return { code: fund.code };
  });
}

/** Returns the requested dividend method until it is in force, one trading day after the request's price day. */
function pendingChoice({ books }: Trader, { code }: Fund) {
  // For example, a request on Monday at 16:00 gets Tuesday's price. It is pending on Monday and
  // Tuesday and in force on Wednesday, if all three are trading days.
  return books.dividendChoices.findLast(
    (choice) => choice.code === code && nextTradingDay(priceDayOf(choice.at)) > today(),
  );
}

function typeName(type: DividendType): string {
  return type === 1 ? "现金分红" : "红利再投资";
}

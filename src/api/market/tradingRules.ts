import { listReply } from "@/core/net/BaseApi";
import { jsonObject, list, nested, type RecordOf, record, text } from "@/core/record";
import { get } from "./marketService";

/** One step of a trade. The colours are texts of hexadecimal digits. */
export const TradeRuleItemVO = record({ title: text, colorStr: text, content: text, contentColorStr: text });
export type TradeRuleItemVO = RecordOf<typeof TradeRuleItemVO>;

export const TradeRuleGroupVO = record({ title: text, items: list(TradeRuleItemVO).leftOut() });
export type TradeRuleGroupVO = RecordOf<typeof TradeRuleGroupVO>;

/**
 * A fee. `title` names the amounts or holding times to which it applies, `content` is the current rate, and
 * `information` the rate before the discount.
 */
export const RateRuleVO = record({ content: text, contentColorStr: text, information: text, title: text });
export type RateRuleVO = RecordOf<typeof RateRuleVO>;

export const RateSectionVO = record({ rules: list(RateRuleVO).leftOut(), supplement: text, title: text });
export type RateSectionVO = RecordOf<typeof RateSectionVO>;

/** A table of labels and values, in the order of the reply's keys. */
export const RuleInformationVO = record({ rules: jsonObject, title: text });
export type RuleInformationVO = RecordOf<typeof RuleInformationVO>;

export const TradingRulesVO = record({
  rateItem: nested(RateSectionVO).leftOut(),
  ruleInformation: list(RuleInformationVO).leftOut(),
  supplement: text,
  timeLines: list(TradeRuleGroupVO).leftOut(),
});
export type TradingRulesVO = RecordOf<typeof TradingRulesVO>;

export const tradingRulesApi = {
  /** Loads the rules for buying a fund, followed by those for selling it. */
  getTradingRules: (productCode: string) => get("/market/tradingRules", listReply(TradingRulesVO), { productCode }),
};

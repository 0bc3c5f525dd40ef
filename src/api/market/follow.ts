import { recordReply } from "@/core/net/BaseApi";
import { list, nested, type RecordOf, real, record, text } from "@/core/record";
import { get } from "./marketService";
import { ArticleVO } from "./news";

/** A fund that many look at. */
export const HotFundVO = record({ code: text, name: text, change: real });
export type HotFundVO = RecordOf<typeof HotFundVO>;

/** What the user's holdings are worth and earned last. */
export const UserQuoteVO = record({ holdingAmount: text, profitDate: text, profitValue: text });
export type UserQuoteVO = RecordOf<typeof UserQuoteVO>;

export const FollowHomeVO = record({
  hotFundList: list(HotFundVO).leftOut(),
  userQuote: nested(UserQuoteVO).leftOut(),
  newsInfoList: list(ArticleVO).leftOut(),
});
export type FollowHomeVO = RecordOf<typeof FollowHomeVO>;

export const followApi = {
  /** What the first tab shows; the quote only to who is logged in. */
  getFollowHome: () => get("/market/follow/home", recordReply(FollowHomeVO)),
};

import { recordReply } from "@/core/net/BaseApi";
import { list, nested, type RecordOf, real, record, text } from "@/core/record";
import { get } from "./marketService";
import { ArticleVO } from "./news";

/** A fund that many users look at. */
export const HotFundVO = record({ code: text, name: text, change: real });
export type HotFundVO = RecordOf<typeof HotFundVO>;

/** The value of the user's holdings and their latest profit. */
export const UserQuoteVO = record({ holdingAmount: text, profitDate: text, profitValue: text });
export type UserQuoteVO = RecordOf<typeof UserQuoteVO>;

export const FollowHomeVO = record({
  hotFundList: list(HotFundVO).leftOut(),
  userQuote: nested(UserQuoteVO).leftOut(),
  newsInfoList: list(ArticleVO).leftOut(),
});
export type FollowHomeVO = RecordOf<typeof FollowHomeVO>;

export const followApi = {
  /** Loads the data of the first tab (关注). Only a logged-in user gets a `userQuote`. */
  getFollowHome: () => get("/market/follow/home", recordReply(FollowHomeVO)),
};

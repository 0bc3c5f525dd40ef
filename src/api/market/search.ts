/*
 * Loads the funds and fund managers that a keyword finds. `searchFunds` requests one page through
 * the market service, and `recordReply` reads the answer as a `SearchResultVO`, whose two lists
 * are made of the item records. A manager can carry an article, which is read with the same record
 * as the product news.
 */
import { recordReply } from "@/core/net/BaseApi";
import { integer, list, nested, type RecordOf, real, record, text, truth } from "@/core/record";
import { get } from "./marketService";
import { ArticleVO } from "./news";

/** A fund that a search has found. */
export const SearchProductItemVO = record({
  code: text,
  name: text,
  type: text,
  fundTypeCode: integer,
  value: real,
  change: real,
  label: text,
  labels: list(text).or([]),
  purchasable: truth,
  subscribable: truth,
  investPlanable: truth,
  redeemable: truth,
  convertible: truth,
  riskLevel: integer,
  cashFundCode: truth,
});
export type SearchProductItemVO = RecordOf<typeof SearchProductItemVO>;

/** A fund manager whom a search has found. */
export const SearchManagerItemVO = record({
  managerId: text,
  managerAvatar: text,
  managerName: text,
  managerTitle: text,
  managerProfile: text,
  managingDays: text,
  maxProfit: text.to("annualProfit"),
  managingFundCount: integer,
  managingFundScale: text,
  newsInfo: nested(ArticleVO).leftOut(),
});
export type SearchManagerItemVO = RecordOf<typeof SearchManagerItemVO>;

export const SearchResultVO = record({
  fundManagerItems: list(SearchManagerItemVO).leftOut(),
  productItems: list(SearchProductItemVO).leftOut(),
});
export type SearchResultVO = RecordOf<typeof SearchResultVO>;

export const searchApi = {
  // Each paging value has its own default, so `{ pageNum: 2 }` still asks for 20 entries, and
  // without the second argument the first page is loaded.
  searchFunds: (keyword: string, { pageNum = 1, pageSize = 20 } = {}) =>
    get("/market/search", recordReply(SearchResultVO), { keyword, searchType: 0, pageNum, pageSize }),
};

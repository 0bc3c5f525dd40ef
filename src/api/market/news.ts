import { moment } from "@/core/moment";
import { recordReply } from "@/core/net/BaseApi";
import { anyValue, asText, integer, list, type RecordOf, record, text } from "@/core/record";
import { post } from "./marketService";

/** An article or a piece of news. */
export const ArticleVO = record({
  title: text,
  articleId: asText,
  summary: text,
  articleType: list(anyValue),
  postTime: moment.from("postDate"),
  /** The date of `postTime` as the back-end has sent it. */
  postDate: text.unwritten(),
  thumbnail: text,
  readingQuantity: integer,
});
export type ArticleVO = RecordOf<typeof ArticleVO>;

export const ProductNewsVO = record({ newsInfoList: list(ArticleVO).leftOut() });
export type ProductNewsVO = RecordOf<typeof ProductNewsVO>;

export const newsApi = {
  /** Loads the news about one fund if `productCode` is set, otherwise about all funds. */
  getProductNews: (productCode?: string) =>
    post("/market/news/productNews", recordReply(ProductNewsVO), { productCode }),
};

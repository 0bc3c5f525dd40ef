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
  /** The same date as the text that the back-end has sent. */
  postDate: text.unwritten(),
  thumbnail: text,
  readingQuantity: integer,
});
export type ArticleVO = RecordOf<typeof ArticleVO>;

export const ProductNewsVO = record({ newsInfoList: list(ArticleVO).leftOut() });
export type ProductNewsVO = RecordOf<typeof ProductNewsVO>;

export const newsApi = {
  /** Loads the news about one fund, or about all funds without a `productCode`. */
  getProductNews: (productCode?: string) =>
    post("/market/news/productNews", recordReply(ProductNewsVO), { productCode }),
};

import { recordReply } from "@/core/net/BaseApi";
import { anyValue, asText, Field, integer, list, type RecordOf, record, text } from "@/core/record";
import { parseDateTime, timeStamp } from "@/core/time";
import { post } from "./marketService";

/** Milliseconds since the epoch, of a date that the back-end writes as a text; none of one that can't be read. */
const moment = new Field<number | undefined>(
  (value) => parseDateTime(text.read(value))?.getTime(),
  (value) => value && timeStamp(new Date(value)),
);

/** An article or a piece of news. */
export const ArticleVO = record({
  title: text,
  articleId: asText,
  summary: text,
  articleType: list(anyValue),
  postTime: moment.from("postDate"),
  /** As the back-end wrote it. */
  postDate: text.unwritten(),
  thumbnail: text,
  readingQuantity: integer,
});
export type ArticleVO = RecordOf<typeof ArticleVO>;

export const ProductNewsVO = record({ newsInfoList: list(ArticleVO).leftOut() });
export type ProductNewsVO = RecordOf<typeof ProductNewsVO>;

export const newsApi = {
  /** The news about one fund, or about all. */
  getProductNews: (productCode?: string) =>
    post("/market/news/productNews", recordReply(ProductNewsVO), { productCode }),
};

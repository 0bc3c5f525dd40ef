import { openArticle } from "@/web/webPages";

/** Returns a function that opens the article with this number, or `undefined` if the number is missing or invalid. */
export function articleOpener(number: string | undefined, title: string | undefined) {
  const id = /^0*(\d+)$/.exec(number ?? "")?.[1];
  return id === undefined ? undefined : () => openArticle(id, title || "文章详情");
}

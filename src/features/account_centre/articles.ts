import { openArticle } from "@/web/webPages";

/** What opens the article of that number; nothing where the number is missing or none. */
export function articleOpener(number: string | undefined, title: string | undefined) {
  const id = /^0*(\d+)$/.exec(number ?? "")?.[1];
  return id === undefined ? undefined : () => openArticle(id, title || "文章详情");
}

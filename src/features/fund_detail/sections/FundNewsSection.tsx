import type { ArticleVO } from "@/api/market/news";

/** The latest articles about a fund; there is at least one. */
export function FundNewsSection(_: { code: string; articles: ArticleVO[] }) {
  return null;
}

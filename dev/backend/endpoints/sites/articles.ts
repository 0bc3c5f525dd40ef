/*
 * Serves single articles and keeps each user's collection of them; reading works without a known
 * user, who then sees the article as not collected.
 */
import { type Endpoints, Refusal } from "../../endpoint";
import { findArticle } from "../../funds/news";
import { findUser } from "../../sessions";

export function registerArticles({ get, post }: Endpoints): void {
  get("/site/article", ({ world, params, token, origin }) => {
    const { articleId = "" } = params;
    const article = findArticle(world.funds, articleId, origin);
    if (!article) throw new Refusal("A0440", "文章不存在或已下线");
    return { ...article, isCollected: findUser(world, token)?.collections.includes(articleId) ?? false };
  });

  post("/site/collectArticle", ({ user, body }) => {
    const articleId = String(body.articleId);
    const others = user.collections.filter((id) => id !== articleId);
    // The id is removed before it is put in front, so collecting twice leaves no duplicate.
    user.collections = body.isCollected === true ? [articleId, ...others] : others;
  });
}

/*
 * Shows an article's title, summary and facts as one pressable row, which hands the article's id
 * to `openArticle`.
 */
import { StyleSheet } from "react-native";
import type { ArticleVO } from "@/api/market/news";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";
import { Touchable } from "@/ui_kit/views/Touchable";
import { openArticle } from "../webPages";
import { formatArticleTime } from "./formatArticleTime";

/** An article in a list. It opens as a web page. */
export function ArticleRow({ article }: { article: ArticleVO }) {
  // These fallbacks replace `undefined` only, not `null`.
  const { articleId = "", title, summary, readingQuantity = 0, postTime } = article;
  // The reading count appears even if it is 0, the time only if there is one. 12 readings without
  // a time give "12阅读量". Comparing with `undefined` keeps a `postTime` of 0.
  const facts = [`${readingQuantity}阅读量`, ...(postTime === undefined ? [] : [formatArticleTime(postTime)])];
  return (
    <Touchable accessibilityRole="link" onPress={() => openArticle(articleId, "文章详情")} style={styles.row}>
      <Label size={16} numberOfLines={2}>
        {title}
      </Label>
      {summary ? (
        <Label size={12} color="rgba(51, 51, 51, 0.6)" numberOfLines={1}>
          {summary}
        </Label>
      ) : null}
      <Label size={12} color={AppColors.textSecondary}>
        {facts.join(" · ")}
      </Label>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  row: {
    marginHorizontal: 16,
    paddingVertical: 15,
    gap: 5,
    borderBottomWidth: 0.5,
    borderColor: AppColors.shadow,
  },
});

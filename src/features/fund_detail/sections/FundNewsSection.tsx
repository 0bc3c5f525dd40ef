import { StyleSheet, View } from "react-native";
import type { ArticleVO } from "@/api/market/news";
import { pushPage } from "@/ui_kit/navigation/navigation";
import { ArticleRow } from "@/web/articles/ArticleRow";
import { FundSection } from "./FundSection";
import { MoreLink } from "./MoreLink";

/** If a fund has at least this many articles, there are probably more. A link to the whole list is then shown. */
const MANY = 3;

/** The latest articles about a fund. `articles` contains at least one. */
export function FundNewsSection({ code, articles }: { code: string; articles: ArticleVO[] }) {
  const hasMore = articles.length >= MANY;
  return (
    <FundSection title="基金动态" style={hasMore && styles.withLink}>
      <View style={styles.articles}>
        {articles.map((article) => (
          <ArticleRow key={article.articleId} article={article} />
        ))}
      </View>
      {hasMore && <MoreLink text="查看更多" onPress={() => pushPage("FundNewsListPage", { code })} />}
    </FundSection>
  );
}

const styles = StyleSheet.create({
  withLink: { paddingBottom: 0 },
  /** Removes the card's padding, because the rows have their own. */
  articles: { marginTop: -8, marginHorizontal: -16 },
});

import { StyleSheet, View } from "react-native";
import type { ArticleVO } from "@/api/market/news";
import { pushPage } from "@/ui_kit/navigation/navigation";
import { ArticleRow } from "@/web/articles/ArticleRow";
import { FundSection } from "./FundSection";
import { MoreLink } from "./MoreLink";

/** So many articles make it likely that there are more. */
const MANY = 3;

/** The latest articles about a fund; there is at least one. */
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
  /** The rows bring their own space at the sides. */
  articles: { marginTop: -8, marginHorizontal: -16 },
});

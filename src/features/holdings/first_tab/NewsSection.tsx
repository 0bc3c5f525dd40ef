/*
 * Lists the given articles as rows that open them, under a header with a link to all news. The
 * section loads nothing itself: the caller passes the articles and says whether they are still
 * awaited. Each row gets its line of facts from `factsOf`, which measures the age of an article
 * against the current time.
 */
import { StyleSheet, View } from "react-native";
import type { ArticleVO } from "@/api/market/news";
import { Analytics } from "@/core/Analytics";
import { currentTime, isoDay, timeStamp } from "@/core/time";
import { scaled } from "@/ui_kit/layout/screen";
import { FadingImage } from "@/ui_kit/pictures/FadingImage";
import { Picture } from "@/ui_kit/pictures/Picture";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";
import { Touchable } from "@/ui_kit/views/Touchable";
import { openArticle, openWebPage, tradePages } from "@/web/webPages";
import { TabCard } from "./TabCard";

/**
 * The height of a row, which also sizes the space kept while loading: 5 * 101 = 505. If five
 * articles arrive, the content below doesn't move.
 */
const ROW = 101;
/** The usual number of articles. Space for them is kept while they are loading. */
const AWAITED_ROWS = 5;

/** The latest news, or empty space while they are loading. */
export function NewsSection({ articles, isWaiting }: { articles: ArticleVO[]; isWaiting: boolean }) {
  // Once loading has ended without articles, the whole card disappears, including its title and
  // the link to all news.
  if (articles.length === 0 && !isWaiting) return null;
  return (
    <TabCard title="最新资讯" action={<AllNews />}>
      {articles.map((article, index) => (
        <NewsRow key={article.articleId ?? index} article={article} isLast={index === articles.length - 1} />
      ))}
      {articles.length === 0 && <View style={{ height: AWAITED_ROWS * ROW }} />}
    </TabCard>
  );
}

function AllNews() {
  const open = () => {
    openWebPage(`${tradePages}InformationList`);
    Analytics.onEvent("TrendsTabClick_AllNewsList");
  };
  return (
    <Touchable onPress={open} style={styles.all}>
      <Label size={13} color={AppColors.textSecondary}>
        查看全部
      </Label>
      <Picture name="static/images/chevronrightgray.png" />
    </Touchable>
  );
}

function NewsRow({ article, isLast }: { article: ArticleVO; isLast: boolean }) {
  const { articleId = "", title = "", thumbnail } = article;
  const open = () => {
    openArticle(articleId, title);
    Analytics.onEvent("TrendsTabClick_NewsInfoDetail");
  };
  return (
    <Touchable accessibilityRole="link" onPress={open} style={[styles.row, !isLast && styles.line]}>
      <View style={styles.texts}>
        <Label size={15} lineHeight={1.45} numberOfLines={2} color={AppColors.textTitle}>
          {title}
        </Label>
        <Label size={11} numberOfLines={1} color={AppColors.textSecondary}>
          {factsOf(article)}
        </Label>
      </View>
      {thumbnail ? (
        <FadingImage
          address={thumbnail}
          placeholder="static/images/ic_newsInfo_qs.png"
          style={[styles.thumbnail, { width: scaled(102), height: scaled(70) }]}
        />
      ) : null}
    </Touchable>
  );
}

/** Returns an article's type, number of readers and time, such as "观点 · 4112阅读量 · 09:05". */
export function factsOf(
  { articleType, readingQuantity = 0, postTime }: ArticleVO,
  now = new Date(currentTime()),
): string {
  // Missing parts are filtered out, so no separator is left over: without a type the result is
  // "4112阅读量 · 09:05". The number of readers always stays, because even "0阅读量" is a non-empty
  // text.
  const facts = [articleType?.[0], `${readingQuantity}阅读量`, postTime && formatPostDate(new Date(postTime), now)];
  return facts.filter(Boolean).join(" · ");
}

/** Returns the time of an article from today, or the month and day of an older one. */
function formatPostDate(posted: Date, now: Date): string {
  // Compares calendar days, not hours: at 00:10 an article from 23:50 already shows its month and
  // day. The slices rely on the fixed widths of the texts. Positions 11 to 15 of the time stamp
  // are the hours and minutes, as in "09:05", and dropping the first five characters of the day
  // removes the year and its hyphen.
  return isoDay(posted) === isoDay(now) ? timeStamp(posted).slice(11, 16) : isoDay(posted).slice(5);
}

/**
 * The texts are 70 high, like the thumbnail before scaling, so the title starts at its top edge
 * and the facts end at its bottom edge.
 */
const styles = StyleSheet.create({
  all: { height: 44, flexDirection: "row", alignItems: "center", gap: 2 },
  row: { height: ROW, marginHorizontal: 16, flexDirection: "row", alignItems: "center", gap: 14 },
  line: { borderBottomWidth: 1, borderColor: "#EEEEEE" },
  texts: { flex: 1, height: 70, justifyContent: "space-between" },
  thumbnail: { borderRadius: 6 },
});

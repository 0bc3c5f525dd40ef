import { observer } from "mobx-react-lite";
import { StyleSheet, View } from "react-native";
import { MarketApi } from "@/api/market/MarketApi";
import { toastFailure } from "@/ui_kit/dialog/alerts";
import { ScreenFoot } from "@/ui_kit/layout/ScreenFoot";
import { LongList } from "@/ui_kit/lists/LongList";
import { ScrollEdge } from "@/ui_kit/lists/ScrollEdge";
import type { PageProps } from "@/ui_kit/navigation/pages";
import { useLoader } from "@/ui_kit/state/useLoader";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { AppBar } from "@/ui_kit/views/AppBar";
import { EmptyText } from "@/ui_kit/views/EmptyViews";
import { LoadedContent } from "@/ui_kit/views/LoadedContent";
import { ArticleRow } from "@/web/articles/ArticleRow";

/** The news about one fund, or about all funds if there is no `code`. */
export const FundNewsListPage = observer(function FundNewsListPage({ args }: PageProps<"FundNewsListPage">) {
  const news = useLoader({
    load: () => MarketApi.getProductNews(args?.code),
    ages: true,
    isEmpty: ({ newsInfoList = [] }) => newsInfoList.length === 0,
    onFailed: toastFailure,
  });
  return (
    <View style={styles.page}>
      <AppBar title={args?.code ? "基金动态" : ""} />
      <LoadedContent loader={news} waiting={<EmptyText text="加载中" />}>
        {({ newsInfoList = [] }) => (
          <ScrollEdge>
            {(onScroll) => (
              <LongList
                data={newsInfoList}
                renderItem={({ item }) => <ArticleRow article={item} />}
                estimatedItemSize={ROW_HEIGHT}
                ListFooterComponent={<ScreenFoot />}
                onScroll={onScroll}
                style={styles.list}
              />
            )}
          </ScrollEdge>
        )}
      </LoadedContent>
    </View>
  );
});

/** In points. An estimate for the list, because the rows have different heights. */
const ROW_HEIGHT = 100;

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: AppColors.white },
  list: { flex: 1 },
});

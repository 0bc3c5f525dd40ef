/*
 * Shows a page of funds that match the keyword in the page's arguments. The page state owns the
 * loader, `PagedList` turns its items into rows, and a tap hands the fund to `openFoundFund`,
 * which saves the visit before it pushes the detail page.
 */
import { StyleSheet, View } from "react-native";
import { PagedList } from "@/ui_kit/lists/PagedList";
import type { PageProps } from "@/ui_kit/navigation/pages";
import { usePageState } from "@/ui_kit/navigation/usePageState";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { AppBar } from "@/ui_kit/views/AppBar";
import { EmptyText } from "@/ui_kit/views/EmptyViews";
import { FoundFundRow } from "./FoundFundRow";
import { openFoundFund } from "./openFoundFund";
import { SearchMoreResultsPageState } from "./SearchMoreResultsPageState";

/** Lists up to 100 of the funds that were found. The search page shows only the first five. */
export function SearchMoreResultsPage({ args }: PageProps<"SearchMoreResultsPage">) {
  // `SearchResults` passes on just the keyword and not the funds that it has, so this page sends a
  // search of its own.
  const { funds } = usePageState(() => new SearchMoreResultsPageState(args.keyword));
  return (
    <View style={styles.page}>
      <AppBar title="更多搜索结果" />
      <PagedList
        loader={funds}
        renderRow={(fund) => <FoundFundRow fund={fund} onPress={() => openFoundFund(fund)} />}
        rowHeight={50}
        emptyView={<EmptyText />}
        refreshable={false}
      />
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: AppColors.white } });

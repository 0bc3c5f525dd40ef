import { observer } from "mobx-react-lite";
import { ActivityIndicator, ScrollView, StyleSheet, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import type { PageProps } from "@/ui_kit/navigation/pages";
import { usePageState } from "@/ui_kit/navigation/usePageState";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { LoadFailureView } from "@/ui_kit/views/LoadFailureView";
import { FundSearchPageState } from "./FundSearchPageState";
import { NothingFound } from "./NothingFound";
import { SearchBar } from "./SearchBar";
import { SearchResults } from "./SearchResults";
import { SearchStart } from "./SearchStart";

/** Finds funds and their managers while the user types. */
export const FundSearchPage = observer(function FundSearchPage({ page }: PageProps<"FundSearchPage">) {
  const state = usePageState(() => new FundSearchPageState(page));
  const { top } = useSafeAreaInsets();
  return (
    <View style={[styles.page, { paddingTop: top }]}>
      <SearchBar field={state.field} onClear={() => state.clear()} onCancel={() => page.close()} />
      <Body state={state} />
    </View>
  );
});

const Body = observer(function Body({ state }: { state: FundSearchPageState }) {
  switch (state.view) {
    case "found":
      return <SearchResults keyword={state.keyword} funds={state.funds} managers={state.managers} />;
    case "waiting":
      return <ActivityIndicator color={AppColors.textSecondary} accessibilityLabel="搜索中" style={styles.waiting} />;
    case "failed":
      return <LoadFailureView onRetry={() => state.retry()} />;
    case "nothing":
      return <NothingFound />;
    case "start":
      return (
        <ScrollView keyboardShouldPersistTaps="handled" keyboardDismissMode="on-drag">
          <SearchStart state={state} />
        </ScrollView>
      );
  }
});

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: AppColors.white },
  waiting: { marginTop: 130 },
});

/*
 * Loads a fund's returns in a single request and shows them as a table. The loader goes to the
 * content wrapper, which passes the loaded rows to the function inside it, and a failure is
 * reported by a toast. The component is an observer, so it renders again when observable state
 * that it reads changes. The header is outside the scroll view and therefore stays in place while
 * the rows move.
 */
import { observer } from "mobx-react-lite";
import { ScrollView, StyleSheet, View } from "react-native";
import { MarketApi } from "@/api/market/MarketApi";
import { toastFailure } from "@/ui_kit/dialog/alerts";
import { ScreenFoot } from "@/ui_kit/layout/ScreenFoot";
import type { PageProps } from "@/ui_kit/navigation/pages";
import { useLoader } from "@/ui_kit/state/useLoader";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { AppBar } from "@/ui_kit/views/AppBar";
import { LoadedContent } from "@/ui_kit/views/LoadedContent";
import { StageGainsHeader, StageGainsRow } from "./tables";

/** A fund's returns over the usual periods, compared with similar funds. */
export const StageGainsPage = observer(function StageGainsPage({
  args: { code, isMoneyFund },
}: PageProps<"StageGainsPage">) {
  const gains = useLoader({
    load: () => MarketApi.getStageGains(code),
    ages: true,
    // Tells an answer without rows apart from one that can fill the table.
    isEmpty: (rows) => rows.length === 0,
    onFailed: toastFailure,
  });
  return (
    <View style={styles.page}>
      <AppBar title={isMoneyFund ? "历史业绩" : "阶段涨幅"} />
      <LoadedContent loader={gains}>
        {(rows) => (
          <>
            <StageGainsHeader isMoneyFund={isMoneyFund} />
            <ScrollView>
              {rows.map((row, index) => (
                // biome-ignore lint/suspicious/noArrayIndexKey: the rows are always replaced together
                <StageGainsRow key={index} row={row} isMoneyFund={isMoneyFund} />
              ))}
              <ScreenFoot />
            </ScrollView>
          </>
        )}
      </LoadedContent>
    </View>
  );
});

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: AppColors.white } });

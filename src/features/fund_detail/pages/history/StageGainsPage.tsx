import { observer } from "mobx-react-lite";
import { ScrollView, StyleSheet, View } from "react-native";
import { MarketApi } from "@/api/market/MarketApi";
import { ScreenFoot } from "@/ui_kit/layout/ScreenFoot";
import type { PageProps } from "@/ui_kit/navigation/pages";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { AppBar } from "@/ui_kit/views/AppBar";
import { LoadedContent, useLoader } from "../LoadedContent";
import { StageGainsHeader, StageGainsRow } from "./tables";

/** What a fund gained over the usual periods, among those like it. */
export const StageGainsPage = observer(function StageGainsPage({
  args: { code, isMoneyFund },
}: PageProps<"StageGainsPage">) {
  const gains = useLoader(
    () => MarketApi.getStageGains(code),
    (rows) => rows.length === 0,
  );
  return (
    <View style={styles.page}>
      <AppBar title={isMoneyFund ? "历史业绩" : "阶段涨幅"} />
      <LoadedContent loader={gains}>
        {(rows) => (
          <>
            <StageGainsHeader isMoneyFund={isMoneyFund} />
            <ScrollView>
              {rows.map((row, index) => (
                // biome-ignore lint/suspicious/noArrayIndexKey: the list comes as a whole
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

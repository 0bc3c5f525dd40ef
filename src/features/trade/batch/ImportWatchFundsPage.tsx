import { observer } from "mobx-react-lite";
import { ScrollView, StyleSheet, View } from "react-native";
import type { FundNavItemVO } from "@/api/market/funds";
import { formatDecimal } from "@/ui_kit/format/numbers";
import { Line } from "@/ui_kit/forms/Line";
import type { PageProps } from "@/ui_kit/navigation/pages";
import { usePageState } from "@/ui_kit/navigation/usePageState";
import { Picture } from "@/ui_kit/pictures/Picture";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { AppBar } from "@/ui_kit/views/AppBar";
import { EmptyText } from "@/ui_kit/views/EmptyViews";
import { Label } from "@/ui_kit/views/Label";
import { Touchable } from "@/ui_kit/views/Touchable";
import { ImportWatchFundsPageState } from "./ImportWatchFundsPageState";
import { SplitBar } from "./SplitBar";

export const ImportWatchFundsPage = observer(function ImportWatchFundsPage({
  args,
  page,
}: PageProps<"ImportWatchFundsPage">) {
  const state = usePageState(() => new ImportWatchFundsPageState(page, args));
  const { funds, navs } = state;
  return (
    <View style={styles.page}>
      <AppBar title="导入自选基金" />
      {funds.length === 0 ? (
        navs.status !== "loading" && <EmptyText />
      ) : (
        <>
          <View style={styles.table}>
            <Head day={funds[0]?.navDate ?? "--"} />
            <ScrollView contentContainerStyle={styles.rows}>
              {funds.map((fund) => (
                <FundRow
                  key={fund.code}
                  fund={fund}
                  isTicked={state.isTicked(fund)}
                  onToggle={() => state.toggleTick(fund)}
                />
              ))}
            </ScrollView>
          </View>
          <SplitBar text="添加自选并买入" onPress={() => state.addAndBuy()}>
            <Touchable onPress={() => state.addOnly()} style={styles.addOnly}>
              <Label weight="500" color={AppColors.brandRed}>
                仅添加自选
              </Label>
            </Touchable>
          </SplitBar>
        </>
      )}
    </View>
  );
});

const head = { size: 12, lineHeight: 1.5, color: AppColors.textSecondary } as const;

function Head({ day }: { day: string }) {
  return (
    <View style={[styles.row, styles.head]}>
      <Label {...head} style={styles.name}>
        基金名称/代码
      </Label>
      <Label {...head} align="center" style={styles.figure}>{`净值\n${day}`}</Label>
      <Label {...head} align="center" style={styles.figure}>{`日涨幅\n${day}`}</Label>
      <View style={styles.tick} />
    </View>
  );
}

function FundRow({ fund, isTicked, onToggle }: { fund: FundNavItemVO; isTicked: boolean; onToggle: () => void }) {
  const { name, value, change } = fund;
  const changeColor = change !== undefined && change < 0 ? AppColors.fall : AppColors.rise;
  return (
    <Touchable accessibilityRole="checkbox" aria-checked={isTicked} onPress={onToggle}>
      <Line height={0.5} color={AppColors.pageBackground} />
      <View style={styles.row}>
        <Label weight="500" color={AppColors.textBody} style={styles.name}>
          {name}
        </Label>
        <Label align="center" style={styles.figure}>
          {formatDecimal(value, { decimals: 4 })}
        </Label>
        <Label align="center" color={change === undefined ? undefined : changeColor} style={styles.figure}>
          {formatDecimal(change, { signedPercent: true })}
        </Label>
        <Picture
          name={isTicked ? "static/images/ic_watch_edit_check.png" : "static/images/ic_watch_edit_no_check.png"}
          size={12}
        />
      </View>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: AppColors.pageBackground },
  table: { flex: 1, marginTop: 10, marginHorizontal: 16 },
  head: { borderTopLeftRadius: 10, borderTopRightRadius: 10, backgroundColor: AppColors.white },
  rows: {
    overflow: "hidden",
    borderBottomLeftRadius: 10,
    borderBottomRightRadius: 10,
    backgroundColor: AppColors.white,
  },
  row: { minHeight: 60, flexDirection: "row", alignItems: "center", paddingHorizontal: 15, paddingVertical: 8 },
  name: { flex: 5 },
  figure: { flex: 3 },
  tick: { width: 12 },
  addOnly: { width: 145, alignItems: "center", justifyContent: "center" },
});

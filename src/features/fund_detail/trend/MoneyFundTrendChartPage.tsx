import { observer } from "mobx-react-lite";
import { StyleSheet, View } from "react-native";
import { Analytics } from "@/core/Analytics";
import { isoDay } from "@/core/time";
import { formatSigned } from "@/ui_kit/format/numbers";
import type { PageProps } from "@/ui_kit/navigation/pages";
import { usePageState } from "@/ui_kit/navigation/usePageState";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { ChartLegendItem, returnText } from "../charts/ChartLegend";
import { FundLineChart } from "../charts/FundLineChart";
import { TrendPage } from "./TrendPage";
import { moneyFundTrend, type TrendPageState } from "./TrendPageState";

/** The yield or the income of a money-market fund in full screen. */
export const MoneyFundTrendChartPage = observer(function MoneyFundTrendChartPage({
  args,
  page,
}: PageProps<"MoneyFundTrendChartPage">) {
  const state = usePageState(() => moneyFundTrend(args));
  const { series, touched } = state;
  const choose = (period: number) => {
    series.choose(period);
    Analytics.onEvent("TrendChartChangeTrendChartClick");
  };
  return (
    <TrendPage
      page={page}
      side="right"
      fund={args}
      state={state}
      onChoose={choose}
      readout={<Readout state={state} name={args.seriesName || "七日年化"} isYield={args.isYield} />}
    >
      <FundLineChart
        points={series.points}
        onTouch={(point) => touched.set(point)}
        percent={args.isYield}
        mainSeriesOnly
        longDates={series.isLong}
        inScrolledPage={false}
      />
    </TrendPage>
  );
});

interface ReadoutProps {
  state: TrendPageState;
  name: string;
  isYield: boolean;
}

const Readout = observer(function Readout({ state, name, isYield }: ReadoutProps) {
  const point = state.pointToRead;
  const value = isYield ? returnText(point?.y) : formatSigned(point?.y, { plus: true, whenMissing: "--" });
  return (
    <View style={styles.readout}>
      <ChartLegendItem colour={AppColors.brandRed} label={name} value={value} />
      <ChartLegendItem colour={AppColors.brandRed} label="日期" value={point ? isoDay(point.time) : "--"} />
    </View>
  );
});

const styles = StyleSheet.create({ readout: { flexDirection: "row", gap: 15, paddingVertical: 15 } });

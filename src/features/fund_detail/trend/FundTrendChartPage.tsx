import { observer } from "mobx-react-lite";
import { StyleSheet, View } from "react-native";
import { Analytics } from "@/core/Analytics";
import { isoDay } from "@/core/time";
import type { PageProps } from "@/ui_kit/navigation/pages";
import { usePageState } from "@/ui_kit/navigation/usePageState";
import { ChartLegendItem, TrendPointRow } from "../charts/ChartLegend";
import { ManagerTrendChart } from "../charts/ManagerTrendChart";
import { DEFAULT_REFERENCE } from "../charts/PeriodSeries";
import { periodLabel } from "../charts/periods";
import { TrendPage } from "./TrendPage";
import { fundTrend, type TrendPageState } from "./TrendPageState";

/** A fund's return in full screen, with all events. */
export const FundTrendChartPage = observer(function FundTrendChartPage({
  args,
  page,
}: PageProps<"FundTrendChartPage">) {
  const state = usePageState(() => fundTrend(args));
  const { series, touched } = state;
  const choose = (period: number) => {
    series.choose(period);
    Analytics.onEvent("TrendChartChangeTrendChartClick", { code: args.code, title: periodLabel(period) });
  };
  return (
    <TrendPage page={page} side="left" fund={args} state={state} onChoose={choose} readout={<Readout state={state} />}>
      <ManagerTrendChart
        points={series.points}
        markers={series.inView?.markers ?? []}
        longDates={series.isLong}
        onTouch={(point) => touched.set(point)}
        onTouchIndex={(index) => state.touchIndex(index)}
        managerTab={args.managerTab}
      />
    </TrendPage>
  );
});

const Readout = observer(function Readout({ state }: { state: TrendPageState }) {
  const { pointToRead: point, isTouched, series } = state;
  const { referenceName = DEFAULT_REFERENCE } = series.inView ?? {};
  return (
    <View style={[styles.readout, isTouched && styles.touched]}>
      <TrendPointRow label={series.returnLabel} point={point} referenceName={referenceName} size={10}>
        <ChartLegendItem colour="#D7AE70" label="日期" value={point ? isoDay(point.time) : "--"} size={10} />
      </TrendPointRow>
    </View>
  );
});

const styles = StyleSheet.create({
  // High enough for two lines, so that the chart doesn't move when the values change.
  readout: { height: 44, alignItems: "flex-start", justifyContent: "center", paddingHorizontal: 15 },
  touched: { backgroundColor: "rgba(239, 60, 52, 0.08)" },
});

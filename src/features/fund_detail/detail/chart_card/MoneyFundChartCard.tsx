/*
 * Draws the chart card of a money-market fund from the state in MoneyFundCharts. The selected tab
 * decides which series is shown, and the readout, chart and period control all work on that one
 * series. Choices and retries go back to the charts or the series, and the observer wrapper
 * renders the card again when the observed state it read changes.
 */
import { observer } from "mobx-react-lite";
import { View } from "react-native";
import { isoDay } from "@/core/time";
import { formatSigned } from "@/ui_kit/format/numbers";
import { ChartArea } from "../../charts/ChartArea";
import { ChartLegendItem, returnText } from "../../charts/ChartLegend";
import { FundLineChart } from "../../charts/FundLineChart";
import { PeriodControl } from "../../charts/PeriodControl";
import { ReadoutStrip } from "../../charts/ReadoutStrip";
import { ChartCard } from "./ChartCard";
import type { MoneyFundCharts } from "./MoneyFundCharts";

/** The charts of a money-market fund's yield and income, day by day. */
export const MoneyFundChartCard = observer(function MoneyFundChartCard({ charts }: { charts: MoneyFundCharts }) {
  // The name also serves as the key of the line chart, so a change of tab mounts a new chart
  // instead of passing other points to the old one.
  const { tab, names, name, shown, isYield } = charts;
  // The readout describes the last point. Without points this is undefined, the day is left out
  // and an income reads "--".
  const latest = shown.points.at(-1);
  const day = latest ? `${isoDay(latest.time)} ` : "";
  const value = isYield ? returnText(latest?.y) : formatSigned(latest?.y, { plus: true, whenMissing: "--" });
  return (
    <ChartCard
      tabs={names}
      tab={tab}
      onSelect={(index) => charts.showTab(index)}
      onFullScreen={() => charts.openFullScreen()}
    >
      <ReadoutStrip>
        <ChartLegendItem colour="#D32B2B" label={day + name} value={value} />
      </ReadoutStrip>
      <View style={{ height: 263 }}>
        <ChartArea
          isAnswered={shown.isAnswered}
          hasFailed={shown.hasFailed}
          isEmpty={shown.points.length === 0}
          onRetry={() => shown.load()}
        >
          <FundLineChart key={name} points={shown.points} percent={isYield} mainSeriesOnly longDates={shown.isLong} />
        </ChartArea>
      </View>
      <PeriodControl period={shown.period} onChoose={(period) => shown.choose(period)} />
    </ChartCard>
  );
});

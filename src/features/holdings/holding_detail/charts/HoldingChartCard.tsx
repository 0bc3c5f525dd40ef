/*
 * Switches between two charts in one card. The state lives in `HoldingCharts`: the components read
 * its tab and series, and send presses back to it. Both components are observers, so they render
 * again when the data they read changes.
 */
import { observer } from "mobx-react-lite";
import { StyleSheet, View } from "react-native";
import {
  ChartArea,
  ChartCard,
  ChartLegendItem,
  type ChartPoint,
  FundLineChart,
  PerformanceChart,
} from "@/features/fund_detail";
import { formatSigned } from "@/ui_kit/format/numbers";
import type { HoldingCharts } from "./HoldingCharts";

interface HoldingChartCardProps {
  charts: HoldingCharts;
  /** Whether the fund is held in several channels. The legend then says that the profit includes all of them. */
  hasSeveralChannels: boolean;
}

/** The user's profit with a fund, and the fund's own return. */
export const HoldingChartCard = observer(function HoldingChartCard(props: HoldingChartCardProps) {
  const { charts, hasSeveralChannels } = props;
  const { tab, performance, managerTab } = charts;
  // The tab is an index into the titles below, so their order matters: 0 is the profit, 1 the
  // performance. Full screen is offered for the performance alone, and not before it has points.
  const isPerformance = tab === 1;
  return (
    <ChartCard
      tabs={["累计盈亏", "业绩走势"]}
      tab={tab}
      onSelect={(index) => charts.showTab(index)}
      onFullScreen={isPerformance && performance.points.length > 0 ? () => charts.openFullScreen() : undefined}
    >
      <View style={styles.chart}>
        {isPerformance ? (
          <PerformanceChart
            series={performance}
            onChoose={(period) => performance.choose(period)}
            managerTab={managerTab}
            height={CHART_HEIGHT}
          />
        ) : (
          <ProfitChart charts={charts} hasSeveralChannels={hasSeveralChannels} />
        )}
      </View>
    </ChartCard>
  );
});

const ProfitChart = observer(function ProfitChart({ charts, hasSeveralChannels }: HoldingChartCardProps) {
  const { profits, managerTab } = charts;
  // Before the first answer there is no value, and the empty list stands in for it. The legend
  // then keeps its height but has no content, so the chart doesn't jump when the points arrive.
  const { value: points = [], status } = profits;
  return (
    <>
      <View style={styles.legend}>
        {points.length > 0 && (
          <ChartLegendItem
            colour="#E8453C"
            label={hasSeveralChannels ? "全部渠道累计收益(元)" : "累计收益(元)"}
            value={formatSigned(points.at(-1)?.y ?? 0, { pattern: "#,##0.00" })}
          />
        )}
      </View>
      <View style={styles.profits}>
        <ChartArea
          isAnswered={status !== "loading"}
          hasFailed={status === "failed"}
          isEmpty={points.length === 0}
          onRetry={() => profits.load()}
        >
          <FundLineChart
            points={points}
            trackballEnabled={false}
            areaSeries
            gradientFill
            longDates={isOverAYear(points)}
            managerTab={managerTab}
          />
        </ChartArea>
      </View>
    </>
  );
});

/** In milliseconds. */
const YEAR = 365 * 24 * 3_600_000;

/** Whether the points span more than a year, so that their dates need the year. */
function isOverAYear(points: ChartPoint[]): boolean {
  // Relies on points in ascending order of time. Exactly 365 days don't count as more than a year,
  // but 366 do (31,622,400,000 ms against 31,536,000,000). No points give `false`, and so does a
  // single one, whose span is 0.
  const [first, last] = [points[0], points.at(-1)];
  return first !== undefined && last !== undefined && last.time.getTime() - first.time.getTime() > YEAR;
}

const CHART_HEIGHT = 253;

/**
 * The height is fixed at 37 + 253 + 30 = 320, so the card keeps its size when the tab changes. In
 * the profit chart the legend takes 37 and the bottom padding 10, which leaves 273 for the lines.
 */
const styles = StyleSheet.create({
  chart: { height: 37 + CHART_HEIGHT + 30 },
  legend: { height: 37, justifyContent: "center", paddingHorizontal: 16 },
  profits: { flex: 1, paddingBottom: 10 },
});

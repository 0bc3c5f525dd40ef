/*
 * Draws a fund's chart card with the performance chart or the estimate chart in it, as the open
 * tab in FundCharts demands. Taps on tabs and periods go back to FundCharts, whose changed state
 * renders the card again. A badge with the latest estimated change lies over the card whichever
 * tab is open, and observes the estimate on its own.
 */
import { observer } from "mobx-react-lite";
import { StyleSheet, View } from "react-native";
import { formatSigned } from "@/ui_kit/format/numbers";
import { Picture } from "@/ui_kit/pictures/Picture";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";
import { PerformanceChart } from "../../charts/PerformanceChart";
import { ChartCard } from "./ChartCard";
import { EstimateChart } from "./EstimateChart";
import type { FundCharts } from "./FundCharts";
import type { IntradayEstimate } from "./IntradayEstimate";

/** The charts of a fund: its return over a period, and today's estimated net values if it has any. */
export const TrendChartCard = observer(function TrendChartCard({ charts }: { charts: FundCharts }) {
  const { tab, performance, estimate, managerTab } = charts;
  // Tab 0 is the performance, and another value shows the estimates. Full screen exists only for
  // the performance and only once it has points; otherwise the card gets no handler.
  const isPerformance = tab === 0;
  return (
    <ChartCard
      tabs={estimate.isSupported ? ["业绩走势", "净值估算"] : ["业绩走势"]}
      tab={tab}
      onSelect={(index) => charts.showTab(index)}
      onFullScreen={isPerformance && performance.points.length > 0 ? () => charts.openFullScreen() : undefined}
      badge={<EstimateBadge estimate={estimate} />}
    >
      <View style={styles.chart}>
        {isPerformance ? (
          <PerformanceChart
            series={performance}
            onChoose={(period) => charts.choosePeriod(period)}
            managerTab={managerTab}
          />
        ) : (
          <EstimateChart estimate={estimate} />
        )}
      </View>
    </ChartCard>
  );
});

/** The latest estimated change, shown beside the tab 净值估算. */
const EstimateBadge = observer(function EstimateBadge({ estimate }: { estimate: IntradayEstimate }) {
  // Consent can be missing while a reply is still held, because show reads the stored consent
  // again without clearing the loader. The change then stays visible and carries the extra
  // picture.
  const { isSupported, hasConsent, isRising, latest } = estimate;
  const change = latest?.estimatedChange;
  // The test is for undefined, so a change of exactly 0 still gets a badge; isRising counts 0 as
  // rising, which makes it red.
  if (!isSupported || change === undefined) return null;
  return (
    <View pointerEvents="none" style={[styles.badge, isRising ? styles.rising : styles.falling]}>
      <Label size={11} font="DIN-Medium" color={isRising ? AppColors.brandRed : "#4CAF50"}>
        {formatSigned(change, { percent: true })}
      </Label>
      {!hasConsent && (
        <Picture name="static/images/ic_estemation.png" size={{ width: 20, height: 8 }} style={styles.mark} />
      )}
    </View>
  );
});

/**
 * The badge is positioned absolutely, so it takes no room in the layout and its left offset has to
 * fit the width of the tabs. It ignores touches, which reach what lies beneath it.
 */
const styles = StyleSheet.create({
  chart: { height: 300 },
  badge: {
    position: "absolute",
    left: 160,
    top: 17,
    minWidth: 38,
    height: 16,
    paddingHorizontal: 3,
    alignItems: "center",
    justifyContent: "center",
    borderRadius: 2,
  },
  rising: { backgroundColor: "rgba(239, 60, 52, 0.2)" },
  falling: { backgroundColor: "rgba(76, 175, 80, 0.2)" },
  mark: { position: "absolute", top: -10, left: 0 },
});

/*
 * Shows the intraday estimate of a fund's net value once the user has agreed to see it, and
 * otherwise a button that asks for this consent. With consent, a strip of figures stands above the
 * chart. The chart writes the touched point to a notifier and the strip reads it from there, so
 * the strip follows the finger and otherwise shows the latest estimate. The note at the bottom is
 * there in both cases.
 */
import { observer } from "mobx-react-lite";
import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { formatDecimal, formatSigned } from "@/ui_kit/format/numbers";
import { signColor } from "@/ui_kit/format/riseFall";
import { Picture } from "@/ui_kit/pictures/Picture";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";
import { Touchable } from "@/ui_kit/views/Touchable";
import { ChartArea } from "../../charts/ChartArea";
import { TouchedPointNotifier } from "../../charts/ChartPoint";
import { IntradayEstimateChart } from "../../charts/IntradayEstimateChart";
import { formatEstimateTime } from "../../charts/marketTime";
import { ReadoutStrip } from "../../charts/ReadoutStrip";
import { showEstimateNotice } from "./estimateNotice";
import type { IntradayEstimate } from "./IntradayEstimate";

/** Shows today's estimated net values, or a button for the user's consent to see them. */
export const EstimateChart = observer(function EstimateChart({ estimate }: { estimate: IntradayEstimate }) {
  // Created once and kept between renders, because the chart and the strip must share the same
  // notifier. This component only passes it on and doesn't read the touched point itself.
  const [touched] = useState(() => new TouchedPointNotifier());
  const { points, hasConsent } = estimate;
  // The consent button and the note open the same notice. Only the button passes a callback,
  // through which `agree` is called, so reading the notice from the note doesn't give consent.
  // `ChartArea` receives the loading state separately from the points, so that an empty answer can
  // be told from a failure.
  return (
    <>
      {hasConsent ? (
        <>
          <Readout estimate={estimate} touched={touched} />
          <View style={styles.chart}>
            <ChartArea
              isAnswered={estimate.isAnswered}
              hasFailed={estimate.hasFailed}
              isEmpty={points.length === 0}
              onRetry={() => estimate.load()}
            >
              <IntradayEstimateChart
                points={points}
                rising={estimate.isRising}
                onTouchIndex={(index) => touched.set(points[index])}
              />
            </ChartArea>
          </View>
        </>
      ) : (
        <View style={styles.consent}>
          <Touchable onPress={() => showEstimateNotice(() => estimate.agree())} style={styles.agree}>
            <Label size={12} color={AppColors.brandRed}>
              开启净值估算
            </Label>
          </Touchable>
        </View>
      )}
      <Touchable label="净值估算须知" onPress={() => showEstimateNotice()} style={styles.note}>
        <Picture name="static/images/ic_info.png" size={16} color={AppColors.brandRed} />
        <Label size={10} color={AppColors.textSecondary}>
          盘中涨跌幅仅供参考，实际涨跌幅以基金净值为准。
        </Label>
      </Touchable>
    </>
  );
});

/**
 * Takes all three figures from the same source, either the touched point or the latest estimate,
 * so that a time never stands beside the value of another moment.
 */
const Readout = observer(function Readout({ estimate, touched }: EstimateReadoutProps) {
  const { latest, points } = estimate;
  const point = touched.among(points);
  const time = point ? formatEstimateTime(point.time) : latest?.estimatedDateShort;
  // In a chart point `z` holds the estimated net value and `y` the change in percent.
  const nav = point ? point.z : latest?.estimatedNav;
  // A missing change counts as zero in both cases, so the strip shows a number there even before
  // an estimate has arrived.
  const change = point ? (point.y ?? 0) : (latest?.estimatedChange ?? 0);
  // The strip is tinted only while a point is touched. A change of -0.35 gives green, while 0 and
  // above give red.
  return (
    <ReadoutStrip tint={point && (change < 0 ? "green" : "red")}>
      <View style={styles.readout}>
        <Label size={11} color={AppColors.textBody}>{`时间: ${time || "--"}`}</Label>
        <Label size={11} color={AppColors.textBody}>{`估算净值: ${formatDecimal(nav, { decimals: 4 })}`}</Label>
        <Label size={11} color={AppColors.textBody}>
          {"估算涨幅: "}
          <Label size={11} color={signColor(change)}>{`${formatSigned(change)}%`}</Label>
        </Label>
      </View>
    </ReadoutStrip>
  );
});

interface EstimateReadoutProps {
  estimate: IntradayEstimate;
  /**
   * The same notifier that the chart writes to. Another instance would leave the strip at the
   * latest estimate.
   */
  touched: TouchedPointNotifier;
}

/**
 * The button's radius is half of its minimum height of 44, which rounds its ends fully. The note
 * takes the height that is left in the card and centres its text there.
 */
const styles = StyleSheet.create({
  chart: { height: 223 },
  consent: { height: 260, alignItems: "center", justifyContent: "center" },
  agree: {
    minHeight: 44,
    justifyContent: "center",
    paddingHorizontal: 20,
    borderWidth: 0.5,
    borderColor: AppColors.brandRed,
    borderRadius: 22,
  },
  note: { flex: 1, flexDirection: "row", alignItems: "center", justifyContent: "center", gap: 4 },
  readout: { flexDirection: "row", gap: 15 },
});

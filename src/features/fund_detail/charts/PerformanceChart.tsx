import { observer } from "mobx-react-lite";
import { useState } from "react";
import { View } from "react-native";
import type { ManagerTabVO } from "@/api/market/managers";
import { scaled } from "@/ui_kit/layout/screen";
import { ChartArea } from "./ChartArea";
import { TrendPointRow } from "./ChartLegend";
import { TouchedPointNotifier } from "./ChartPoint";
import { FundLineChart } from "./FundLineChart";
import { PeriodControl } from "./PeriodControl";
import { DEFAULT_REFERENCE, type PeriodSeries } from "./PeriodSeries";
import { ReadoutStrip } from "./ReadoutStrip";

interface PerformanceChartProps {
  series: PeriodSeries;
  onChoose: (period: number) => void;
  managerTab?: ManagerTabVO;
  /** The height of the lines and their axes. */
  height?: number;
}

/** A fund's return over a period. The figures above the chart are those of the touched day, or of the latest. */
export const PerformanceChart = observer(function PerformanceChart(props: PerformanceChartProps) {
  const { series, onChoose, managerTab, height = 233 } = props;
  const [touched] = useState(() => new TouchedPointNotifier());
  const { points } = series;
  return (
    <>
      <Readout series={series} touched={touched} />
      <View style={{ height }}>
        <ChartArea
          isAnswered={series.isAnswered}
          hasFailed={series.hasFailed}
          isEmpty={points.length === 0}
          onRetry={() => series.load()}
        >
          <FundLineChart
            points={points}
            percent
            areaSeries
            longDates={series.isLong}
            managerTab={managerTab}
            onTouchIndex={(index) => touched.set(points[index])}
          />
        </ChartArea>
      </View>
      <PeriodControl period={series.period} onChoose={onChoose} />
    </>
  );
});

const Readout = observer(function Readout({
  series,
  touched,
}: {
  series: PeriodSeries;
  touched: TouchedPointNotifier;
}) {
  const { points, inView, isAnswered, returnLabel } = series;
  const { referenceName = DEFAULT_REFERENCE } = inView ?? {};
  const point = touched.among(points);
  return (
    <ReadoutStrip tint={point && "red"}>
      {isAnswered && (
        <TrendPointRow
          label={returnLabel}
          point={point ?? series.latest}
          referenceName={referenceName}
          size={Math.min(scaled(11), 11)}
        />
      )}
    </ReadoutStrip>
  );
});

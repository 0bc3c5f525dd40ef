import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { useLandscape } from "@/ui_kit/layout/landscape";
import type { Side } from "@/ui_kit/layout/turnScreen";
import type { PageHandle } from "@/ui_kit/navigation/PageHandle";
import { Picture } from "@/ui_kit/pictures/Picture";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";
import { LoadFailureView } from "@/ui_kit/views/LoadFailureView";
import { Touchable } from "@/ui_kit/views/Touchable";
import { ChartArea } from "../charts/ChartArea";
import { PeriodControl } from "../charts/PeriodControl";
import type { TrendPageState } from "./TrendPageState";

interface TrendPageProps {
  page: PageHandle<true>;
  side: Side;
  fund: { code: string; name: string };
  state: TrendPageState;
  onChoose: (period: number) => void;
  readout: ReactNode;
  /** The chart. */
  children: ReactNode;
}

/** In points. The least space at the left and right, where the phone's camera may be. */
const MARGIN = 44;

/** A chart that fills the screen in landscape. */
export const TrendPage = observer(function TrendPage(props: TrendPageProps) {
  const { page, side, fund, state, onChoose, readout, children } = props;
  const { series } = state;
  useLandscape(page, side);
  const { top, bottom, ...sides } = useSafeAreaInsets();
  const [left, right] = [Math.max(sides.left, MARGIN), Math.max(sides.right, MARGIN)];
  return (
    <View style={[styles.page, { paddingTop: top, paddingBottom: bottom }]}>
      {series.hasFailed ? (
        <LoadFailureView message="获取数据失败，请点击重试" onRetry={() => series.load()} />
      ) : (
        <View style={[styles.panel, { paddingLeft: left, paddingRight: right }]}>
          <View style={styles.header}>
            <Label role="heading" size={16} weight="500" color="#212223" numberOfLines={1} style={styles.name}>
              {fund.name}
            </Label>
            <Label size={12} weight="500" color={AppColors.textBody}>
              {fund.code}
            </Label>
          </View>
          {readout}
          <View style={styles.chart}>
            <ChartArea
              isAnswered={series.isAnswered}
              hasFailed={false}
              isEmpty={series.points.length === 0}
              onRetry={() => series.load()}
            >
              {children}
            </ChartArea>
          </View>
          <PeriodControl period={series.period} onChoose={onChoose} />
        </View>
      )}
      <Touchable
        label="关闭"
        onPress={() => page.close(true)}
        style={[styles.close, { top: top + 5, right: right - 10 }]}
      >
        <Picture name="static/images/ic_delete_fill_gray.png" size={24} />
      </Touchable>
    </View>
  );
});

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: AppColors.white },
  panel: { flex: 1, paddingTop: 15, paddingBottom: 18 },
  header: { flexDirection: "row", alignItems: "baseline", gap: 8, paddingRight: 44 },
  name: { flexShrink: 1 },
  chart: { flex: 1, marginBottom: 9 },
  // The icon inside the button is 15 points below the top. Its right edge is in line with the chart's.
  close: {
    position: "absolute",
    width: 44,
    height: 44,
    alignItems: "center",
    justifyContent: "center",
  },
});

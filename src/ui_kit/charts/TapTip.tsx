import { observer } from "mobx-react-lite";
import { StyleSheet, View } from "react-native";
import { AppColors } from "../theme/AppColors";
import { Label } from "../views/Label";
import type { ChartTouch } from "./ChartTouch";
import { within } from "./ChartZoom";
import { textWidth } from "./noteLayout";
import type { Plot } from "./Plot";

const BOX = { size: 12, height: 24, distance: 10 };

interface TapTipProps {
  touch: ChartTouch;
  plot: Plot;
  text: (index: number) => string;
}

/** A text beside the point that the user has tapped. */
export const TapTip = observer(function TapTip({ touch, plot, text }: TapTipProps) {
  const { tapped: index } = touch;
  const { x, y } = plot.placeOf(index) ?? { x: -1, y: 0 };
  if (x < 0 || x > plot.width) return null;
  const said = text(index);
  const width = Math.ceil(textWidth(said, BOX.size)) + 12;
  const left = within(x - width / 2, 0, plot.width - width);
  const above = y - BOX.distance - BOX.height;
  return (
    <View style={[styles.box, { left, top: above >= 0 ? above : y + BOX.distance, width }]}>
      <Label size={BOX.size} font="DIN-Regular" color={AppColors.white} align="center" numberOfLines={1}>
        {said}
      </Label>
    </View>
  );
});

const styles = StyleSheet.create({
  box: {
    position: "absolute",
    height: BOX.height,
    justifyContent: "center",
    borderRadius: 4,
    backgroundColor: "rgba(0, 0, 0, 0.7)",
    pointerEvents: "none",
  },
});

/*
 * Draws the top of the detail page: a heading, the running countdown and the subscription period.
 * The heading depends on `fund.onSell`, the same flag by which `Countdown.follow` picks its
 * target, so both speak of the same moment. `TimeLeft` alone reads the changing texts, which keeps
 * the redraw after each tick within that row.
 */
import { observer } from "mobx-react-lite";
import { StyleSheet, View } from "react-native";
import type { NewFundDetailVO } from "@/api/market/newFunds";
import { useScreen } from "@/ui_kit/layout/screen";
import { Picture } from "@/ui_kit/pictures/Picture";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";
import type { Countdown } from "./Countdown";

/**
 * Paired by index with `Countdown.texts`, which gives days, hours, minutes and seconds. A change
 * of order in one needs the same change in the other.
 */
const UNITS = ["天", "时", "分", "秒"];

/** Shows the time left until the fund's subscription begins or ends. */
export function CountdownHead({ fund, countdown }: { fund: NewFundDetailVO; countdown: Countdown }) {
  return (
    <View style={styles.head}>
      <Label size={16} weight="500" color={AppColors.white}>
        {fund.onSell ? "距离认购截止还有" : "距离开始认购还有"}
      </Label>
      <TimeLeft countdown={countdown} />
      <View style={styles.period}>
        <Picture name="static/images/bg_subscribe_time.jpg" behind="cover" />
        <Label size={11} weight="500" color={AppColors.white}>
          {`认购期： ${fund.raiseStartEndTime || "--"}`}
        </Label>
      </View>
    </View>
  );
}

/**
 * Must stay an observer: the `countdown` object itself remains the same, so a tick is noticed only
 * through the read of `texts`.
 */
const TimeLeft = observer(function TimeLeft({ countdown }: { countdown: Countdown }) {
  const { texts } = countdown;
  // The gap occurs seven times in the row, three times between the parts and four times within
  // them. On a narrow screen, 4 instead of 10 thus saves 42 points.
  const gap = useScreen().width < 360 ? 4 : 10;
  // `Number` drops the padding for screen readers: "02", "03", "04", "05" become "2天3时4分5秒".
  const spoken = texts.map((text, index) => Number(text) + (UNITS[index] ?? "")).join("");
  return (
    <View role="timer" accessible aria-label={spoken} style={[styles.time, { gap }]}>
      {texts.map((text, index) => (
        <View key={UNITS[index]} style={[styles.part, { gap }]}>
          <View style={styles.box}>
            <Picture name="static/images/bg_count_down.png" behind="stretch" />
            <Label size={text.length > 2 ? 24 : 30} font="DIN-Bold" color="#D32B2B">
              {text}
            </Label>
          </View>
          <Label size={13} weight="500" color={AppColors.white}>
            {UNITS[index]}
          </Label>
        </View>
      ))}
    </View>
  );
});

const styles = StyleSheet.create({
  head: { alignItems: "center", paddingTop: 10 },
  time: { flexDirection: "row", marginTop: 15 },
  part: { flexDirection: "row", alignItems: "center" },
  box: { width: 50, height: 55, alignItems: "center", justifyContent: "center" },
  period: {
    minWidth: 290,
    height: 25,
    marginTop: 20,
    marginBottom: 15,
    alignItems: "center",
    justifyContent: "center",
  },
});

import { StyleSheet, View } from "react-native";
import { isoDay } from "@/core/time";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";

/** "03-18" */
export function dayText(moment: number): string {
  return isoDay(new Date(moment)).slice(5);
}

/** From today's payment to the first profit. */
export function Timeline({ confirmDate, profitDate }: { confirmDate?: number; profitDate?: number }) {
  const expected = (moment?: number) => (moment === undefined ? "--" : `${dayText(moment)}(预计)`);
  return (
    <>
      <View style={styles.way}>
        <View style={[styles.dot, styles.reached]} />
        <View style={[styles.line, styles.reached]} />
        <View style={styles.line} />
        <View style={styles.dot} />
        <View style={[styles.line, styles.long]} />
        <View style={styles.dot} />
      </View>
      <View style={styles.steps}>
        <Step name="等待确认" day={dayText(Date.now())} align="left" />
        <Step name="确认份额" day={expected(confirmDate)} align="center" />
        <Step name="查看收益" day={expected(profitDate)} align="right" />
      </View>
    </>
  );
}

function Step({ name, day, align }: { name: string; day: string; align: "left" | "center" | "right" }) {
  return (
    <View style={styles.step}>
      <Label size={11} lineHeight={1.5} align={align}>
        {name}
      </Label>
      <Label size={10} lineHeight={1.5} align={align} color={AppColors.textSecondary}>
        {day}
      </Label>
    </View>
  );
}

const PALE = "#EFEFEF";

const styles = StyleSheet.create({
  way: { flexDirection: "row", alignItems: "center" },
  dot: { width: 10, height: 10, borderRadius: 5, backgroundColor: PALE },
  line: { flex: 1, height: 2, backgroundColor: PALE },
  long: { flex: 2 },
  reached: { backgroundColor: AppColors.brandRed },
  steps: { flexDirection: "row", marginTop: 8 },
  step: { flex: 1 },
});

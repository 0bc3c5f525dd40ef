import { StyleSheet, View } from "react-native";
import type { AipDetailVO } from "@/api/trade/plans";
import { doubleText } from "@/core/text";
import { TextFormat } from "@/ui_kit/format/TextFormat";
import { pushPage } from "@/ui_kit/navigation/navigation";
import { Picture } from "@/ui_kit/pictures/Picture";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";
import { Touchable } from "@/ui_kit/views/Touchable";
import { AipStatusCard } from "../AipStatusCard";
import { PlanCard } from "./PlanCard";

/** A plan's status, its fund, and how much it has invested so far. */
export function AipSummaryCard({ plan, matched }: { plan: AipDetailVO; matched: boolean }) {
  const { planName, status, totalApplyMoney, investedDays = 0, investedTimes = 0 } = plan;
  return (
    <PlanCard>
      <AipStatusCard planName={planName} status={status} matched={matched} />
      <FundRow {...plan} />
      <View style={styles.figures}>
        <AipSummaryFigure
          label="累计定投(元)"
          value={totalApplyMoney === undefined ? "0.00" : doubleText(totalApplyMoney)}
        />
        <AipSummaryFigure label="计划创建天数" value={String(investedDays)} />
        <AipSummaryFigure label="已定投次数(次)" value={String(investedTimes)} />
      </View>
    </PlanCard>
  );
}

/** In characters. Longer names get a smaller font. */
const SHORT_NAME = 13;

function FundRow({ name = "", code = "" }: Pick<AipDetailVO, "name" | "code">) {
  return (
    <Touchable accessibilityRole="link" onPress={() => pushPage("FundDetailPage", { code, name })} style={styles.fund}>
      <Label
        size={name.length > SHORT_NAME ? 13 : 15}
        weight="500"
        color={AppColors.textTitle}
        numberOfLines={2}
        style={styles.name}
      >
        {TextFormat.fund({ name, code })}
      </Label>
      <Picture name="static/images/chevronrightgray.png" size={16} />
    </Touchable>
  );
}

function AipSummaryFigure({ label, value }: { label: string; value: string }) {
  return (
    <View accessible style={styles.figure}>
      <Label size={11} color={AppColors.textSecondary}>
        {label}
      </Label>
      <Label size={15} font="DIN-Medium">
        {value}
      </Label>
    </View>
  );
}

const styles = StyleSheet.create({
  fund: { height: 53, flexDirection: "row", alignItems: "center", gap: 5 },
  name: { flex: 1 },
  figures: { height: 54, flexDirection: "row", justifyContent: "space-between" },
  figure: { gap: 6 },
});

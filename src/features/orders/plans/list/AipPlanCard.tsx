import { observer } from "mobx-react-lite";
import { StyleSheet, View } from "react-native";
import type { AipPlanVO } from "@/api/trade/plans";
import { doubleText, isNotEmptyString } from "@/core/text";
import { TextFormat } from "@/ui_kit/format/TextFormat";
import { pushPage } from "@/ui_kit/navigation/navigation";
import { Picture } from "@/ui_kit/pictures/Picture";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { BoxedText } from "@/ui_kit/views/BoxedText";
import { Label } from "@/ui_kit/views/Label";
import { Touchable } from "@/ui_kit/views/Touchable";
import { AipStatusCard } from "../AipStatusCard";
import { isSuspended } from "../planOwner";

/** A plan in a list, with its status and how much it has invested so far. */
export const AipPlanCard = observer(function AipPlanCard({ plan, onOpen }: { plan: AipPlanVO; onOpen: () => void }) {
  const { planName, status, matched, totalApplyMoney, investedTimes = 0, aipContent } = plan;
  const willBeEnded = isSuspended(matched);
  return (
    <View style={styles.card}>
      <Touchable onPress={onOpen}>
        <AipStatusCard planName={planName} status={status} matched={matched} />
        <Label size={15} weight="600" color={AppColors.textTitle} lineHeight={1.4} style={styles.fund}>
          {TextFormat.fund(plan)}
        </Label>
        <View style={styles.figures}>
          <Figure label="累计定投(元)：" value={totalApplyMoney === undefined ? "0.00" : doubleText(totalApplyMoney)} />
          <Figure label="已定投次数(次)" value={String(investedTimes)} isRight />
        </View>
        {!willBeEnded && isNotEmptyString(aipContent) && (
          <BoxedText size={11} color={AppColors.textSecondary} box={styles.line}>
            {aipContent}
          </BoxedText>
        )}
      </Touchable>
      {willBeEnded && <RiskWarning />}
    </View>
  );
});

function Figure({ label, value, isRight }: { label: string; value: string; isRight?: boolean }) {
  return (
    <View style={isRight && styles.right}>
      <Label size={12} color={AppColors.textSecondary}>
        {label}
      </Label>
      <Label size={24} font="DIN-Regular" color={AppColors.textSecondary}>
        {value}
      </Label>
    </View>
  );
}

function RiskWarning() {
  return (
    <Touchable onPress={() => pushPage("RiskQuestionnairePage")} style={[styles.line, styles.warning]}>
      <Picture name="static/images/ic_info.png" size={18} color={AppColors.orange} />
      <Label size={13} color={AppColors.orange} style={styles.text}>
        该定投超出您的风险等级即将终止，去重新测评
      </Label>
      <Picture name="static/images/chevronrightgray.png" size={20} color={AppColors.orange} />
    </Touchable>
  );
}

const styles = StyleSheet.create({
  card: {
    marginHorizontal: 15,
    marginTop: 10,
    paddingHorizontal: 15,
    paddingBottom: 15,
    borderRadius: 4,
    backgroundColor: AppColors.white,
  },
  fund: { paddingVertical: 16 },
  figures: { flexDirection: "row", justifyContent: "space-between", marginBottom: 5 },
  right: { alignItems: "flex-end" },
  line: { padding: 10, borderRadius: 4, backgroundColor: "#F6F6F6" },
  warning: { flexDirection: "row", alignItems: "center", gap: 5, backgroundColor: "rgba(255, 150, 30, 0.08)" },
  text: { flex: 1 },
});

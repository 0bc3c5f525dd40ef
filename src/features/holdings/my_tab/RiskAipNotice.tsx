import { useEffect, useState } from "react";
import { Easing, StyleSheet, View } from "react-native";
import { openMismatchedHoldings, openMismatchedPlans } from "@/features/verification";
import { Picture } from "@/ui_kit/pictures/Picture";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";
import { type Movement, SlidingBox } from "@/ui_kit/views/SlidingBox";
import { Touchable } from "@/ui_kit/views/Touchable";

/** The height of the notice's upper part, which is always behind `MyTabEntries`. */
const BEHIND = 12;
const movement: Movement = { duration: 250, easing: Easing.out(Easing.cubic) };

/**
 * Warns of plans that are too risky for the user. Users of the lowest risk type read that these plans will end soon.
 * The notice slides out from behind `MyTabEntries`, unless it is shown before the holdings are loaded (`isExpected`).
 */
export function RiskAipNotice({ isExpected, isCareful }: { isExpected: boolean; isCareful: boolean }) {
  const [isOut, setIsOut] = useState(isExpected);
  useEffect(() => setIsOut(true), []);
  return (
    <View style={styles.place}>
      <SlidingBox isOpen={isOut} movement={movement} shutHeight={BEHIND}>
        <Touchable onPress={isCareful ? openMismatchedPlans : openMismatchedHoldings} style={styles.notice}>
          <Picture name="static/images/ic_info.png" size={18} color={AppColors.orange} />
          <Label size={12} color={AppColors.orange} style={styles.text}>
            {isCareful
              ? "当前定投计划超出您的风险等级即将终止,点击查看详情!"
              : "您有定投计划超出您的风险承受能力，点击查看!"}
          </Label>
          <Picture name="static/images/chevronrightgray.png" size={20} color={AppColors.orange} />
        </Touchable>
      </SlidingBox>
    </View>
  );
}

const styles = StyleSheet.create({
  place: { marginHorizontal: 16, marginTop: -BEHIND },
  notice: {
    flexDirection: "row",
    alignItems: "center",
    gap: 4,
    paddingTop: BEHIND + 12,
    paddingHorizontal: 12,
    paddingBottom: 12,
    borderBottomLeftRadius: 12,
    borderBottomRightRadius: 12,
    backgroundColor: "rgba(255, 150, 30, 0.1)",
  },
  text: { flex: 1 },
});

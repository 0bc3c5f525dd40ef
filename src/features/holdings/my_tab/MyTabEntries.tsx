import { Fragment } from "react";
import { StyleSheet, View } from "react-native";
import { Picture } from "@/ui_kit/pictures/Picture";
import type { PictureName } from "@/ui_kit/pictures/pictures";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";
import { Touchable } from "@/ui_kit/views/Touchable";
import { openEarnings, openPlans, openTransactions } from "./entries";

const entries: { label: string; icon: PictureName; open: () => void }[] = [
  { label: "收益明细", icon: "static/images/ic_transaction.png", open: openEarnings },
  { label: "交易流水", icon: "static/images/ic_order.png", open: openTransactions },
  { label: "我的定投", icon: "static/images/ic_aip.png", open: openPlans },
];

/** Buttons for the user's profits, transactions and plans. */
export function MyTabEntries() {
  return (
    <View style={styles.card}>
      {entries.map(({ label, icon, open }, index) => (
        <Fragment key={label}>
          {index > 0 && <View style={styles.divider} />}
          <Touchable onPress={open} style={styles.entry}>
            <Picture name={icon} size={18} />
            <Label color={AppColors.textBody}>{label}</Label>
          </Touchable>
        </Fragment>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  // Lies over the upper edge of `RiskAipNotice`, which slides out from behind this card.
  card: {
    zIndex: 1,
    height: 56,
    flexDirection: "row",
    alignItems: "center",
    marginHorizontal: 16,
    marginTop: 10,
    borderRadius: 12,
    backgroundColor: AppColors.white,
  },
  divider: { width: 1, height: 12, backgroundColor: "rgba(151, 151, 151, 0.2)" },
  entry: { flex: 1, height: 56, flexDirection: "row", alignItems: "center", justifyContent: "center", gap: 7 },
});

import { observer } from "mobx-react-lite";
import { StyleSheet, View } from "react-native";
import type { UserPaymentVO } from "@/api/trade/purchase";
import { AmountInput } from "@/ui_kit/forms/AmountInput";
import { CheckedRow } from "@/ui_kit/forms/InputScrollView";
import { Line } from "@/ui_kit/forms/Line";
import { pushPage } from "@/ui_kit/navigation/navigation";
import { Picture } from "@/ui_kit/pictures/Picture";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { BoxedText } from "@/ui_kit/views/BoxedText";
import { Label } from "@/ui_kit/views/Label";
import { SectionCard } from "@/ui_kit/views/SectionCard";
import { Touchable } from "@/ui_kit/views/Touchable";
import { RulesLink } from "../common/RulesLink";
import { AmountHint } from "./AmountHint";
import type { FundEntry } from "./FundEntry";

/** The card for the amount of one fund. */
export const FundAmountCard = observer(function FundAmountCard({
  entry,
  payment,
}: {
  entry: FundEntry;
  payment: UserPaymentVO | undefined;
}) {
  const { code = "", name = "", fundTypeLabel } = entry.terms;
  const openRules = () => pushPage("TradingRulesPage", { code, initialTab: 0, isRollProduct: false });
  return (
    <SectionCard radius={10} style={styles.card}>
      <View style={styles.head}>
        {fundTypeLabel && (
          <BoxedText size={10} color={AppColors.brandRed} box={styles.type}>
            {fundTypeLabel}
          </BoxedText>
        )}
        <Label style={styles.name}>{name}</Label>
        <RulesLink onPress={openRules} />
      </View>
      <Line height={0.5} color={AppColors.shadow} />
      <CheckedRow name={code} style={styles.amount}>
        <Label weight="500" color={AppColors.textTitle}>
          ￥
        </Label>
        <View style={styles.input}>
          <AmountInput field={entry.amount} placeholder="" size={25} label={`${name}买入金额`} />
        </View>
      </CheckedRow>
      <View style={styles.hint}>
        <AmountHint entry={entry} payment={payment} />
      </View>
      <Line height={0.5} color={AppColors.shadow} />
      <OneClickSwitch isOn={entry.isOneClickBuy} onToggle={() => entry.toggleOneClick()} />
    </SectionCard>
  );
});

function OneClickSwitch({ isOn, onToggle }: { isOn: boolean; onToggle: () => void }) {
  return (
    <View style={styles.oneClick}>
      <Label size={11} color={AppColors.textSecondary}>
        是否使用一键购
      </Label>
      <Touchable
        accessibilityRole="switch"
        aria-checked={isOn}
        label="是否使用一键购"
        onPress={onToggle}
        hitSlop={7}
        style={styles.switch}
      >
        <Picture
          name={isOn ? "static/images/ic_switch_on.png" : "static/images/ic_switch_off.png"}
          size={{ width: 27, height: 17 }}
        />
      </Touchable>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { paddingBottom: 5 },
  head: { flexDirection: "row", alignItems: "center", gap: 5, marginBottom: 15 },
  type: { paddingHorizontal: 4, paddingVertical: 2, borderRadius: 2, backgroundColor: "#FEF0EF" },
  name: { flex: 1 },
  amount: { flexDirection: "row", alignItems: "center", gap: 2, paddingVertical: 8 },
  input: { flex: 1 },
  // High enough for the fee, so that nothing moves when it appears.
  hint: {
    minHeight: 34,
    justifyContent: "center",
    marginBottom: 10,
    paddingHorizontal: 8,
    paddingVertical: 6,
    borderRadius: 5,
    backgroundColor: "#F8F8F8",
  },
  oneClick: { flexDirection: "row", alignItems: "center", justifyContent: "space-between", marginTop: 5 },
  switch: { width: 32, height: 30, alignItems: "flex-end", justifyContent: "center" },
});

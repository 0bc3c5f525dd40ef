/*
 * Draws the card in which the user types the amount for one fund. The caller owns the
 * `InputField`: the input, the unit label above it and the clear button all work on that one
 * object, so the card keeps no copy of the amount. As an observer it reads `field.text` while
 * rendering, which lets the label follow the typing.
 */
import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { amountUnitLabel } from "@/ui_kit/format/numbers";
import { TextFormat } from "@/ui_kit/format/TextFormat";
import { AmountInput } from "@/ui_kit/forms/AmountInput";
import { ClearButton } from "@/ui_kit/forms/ClearButton";
import type { InputField } from "@/ui_kit/forms/InputField";
import { Line } from "@/ui_kit/forms/Line";
import { Picture } from "@/ui_kit/pictures/Picture";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";
import { RulesLink } from "./RulesLink";

interface AmountCardProps {
  fund: { name: string; code: string };
  /**
   * Must be the field that the caller's own checks read, since the card reports no changes by a
   * callback.
   */
  field: InputField;
  placeholder: string;
  onOpenRules: () => void;
  /** Notes below the amount, such as the fee. */
  children: ReactNode;
  /** Whether a `CardNotice` is joined to the top of the card. */
  hasNotice?: boolean;
}

/** The card for the amount to invest in a fund. */
export const AmountCard = observer(function AmountCard(props: AmountCardProps) {
  const { fund, field, placeholder, onOpenRules, children, hasNotice } = props;
  // Without a notice the second style is false or undefined, which React Native skips.
  return (
    <View style={[styles.card, hasNotice && styles.joined]}>
      <Label lineHeight={1.5} style={styles.fund}>
        {TextFormat.fund(fund)}
      </Label>
      <Line height={1} color={AppColors.pageBackground} />
      <View style={styles.head}>
        <Label size={15} weight="600" color={AppColors.textTitle}>
          买入金额
        </Label>
        <RulesLink onPress={onOpenRules} />
      </View>
      <View style={styles.amount}>
        <Picture name="static/images/iconlowcost.png" size={{ width: 11, height: 30 }} style={styles.yuan} />
        <View style={styles.input}>
          <Label style={styles.unit}>{amountUnitLabel(field.text)}</Label>
          <AmountInput
            field={field}
            placeholder={placeholder}
            placeholderSize={24}
            size={38}
            font="DIN-Bold"
            label="买入金额"
          />
        </View>
        <ClearButton field={field} />
      </View>
      <Line height={1} color={AppColors.pageBackground} />
      <View style={styles.notes}>{children}</View>
    </View>
  );
});

/**
 * `joined` has to come after `card` in the style array, so that its zeros win over the radius of 8
 * at the top while the bottom stays round. In the amount row everything is aligned to the lower
 * edge; the margin of 10 lifts the yuan picture from there. `unit` has a fixed height, so the
 * input keeps its place whatever the label says.
 */
const styles = StyleSheet.create({
  card: { marginHorizontal: 16, paddingHorizontal: 15, borderRadius: 8, backgroundColor: AppColors.white },
  joined: { borderTopLeftRadius: 0, borderTopRightRadius: 0 },
  fund: { paddingVertical: 14.5 },
  head: { marginTop: 24, flexDirection: "row", alignItems: "center", justifyContent: "space-between" },
  amount: { flexDirection: "row", alignItems: "flex-end", gap: 6, paddingBottom: 6 },
  yuan: { marginBottom: 10 },
  input: { flex: 1 },
  unit: { height: 20, lineHeight: 20 },
  // High enough for all notes, so that nothing moves when the fee appears.
  notes: { minHeight: 96, paddingVertical: 12 },
});

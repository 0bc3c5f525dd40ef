import { StyleSheet, View } from "react-native";
import type { OrderVO } from "@/api/trade/orders";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";
import { Touchable } from "@/ui_kit/views/Touchable";

/** The height of a row whose fund name fits on one line. */
export const ORDER_HEIGHT = 72;

interface OrderRowProps {
  order: OrderVO;
  /** Whether to name the order's fund, because the list has the orders of all funds. */
  showsFund: boolean;
  onPress: () => void;
}

export function OrderRow({ order, showsFund, onPress }: OrderRowProps) {
  const { typeStr, name, tradeDate, amount, state, confirmFlag } = order;
  return (
    <Touchable onPress={onPress} style={styles.row}>
      <View style={styles.kind}>
        <Label size={15} lineHeight={1.5}>
          {typeStr || "--"}
          {showsFund && name && <Label size={13} color={AppColors.textBody}>{`　${name}`}</Label>}
        </Label>
        <Label size={12} font="DIN-Regular" color={AppColors.textHint}>
          {tradeDate || "--"}
        </Label>
      </View>
      <View style={styles.amount}>
        <Label size={15} lineHeight={1.5} font="DIN-Medium">
          {amount || "--"}
        </Label>
        <Label size={12} color={stateColor(confirmFlag)}>
          {state}
        </Label>
      </View>
    </Touchable>
  );
}

/** Returns orange while an order is unpaid or unconfirmed, and red if it has failed. */
function stateColor(confirmFlag: number | undefined): string {
  if (confirmFlag === 1 || confirmFlag === 5) return AppColors.orange;
  return confirmFlag === 4 ? AppColors.brandRed : AppColors.textPrimary;
}

const styles = StyleSheet.create({
  row: {
    minHeight: ORDER_HEIGHT,
    marginHorizontal: 15,
    paddingVertical: 14,
    flexDirection: "row",
    gap: 12,
    borderBottomWidth: 0.5,
    borderColor: AppColors.shadow,
  },
  kind: { flex: 1, gap: 2 },
  amount: { alignItems: "flex-end", gap: 2 },
});

import { StyleSheet, View } from "react-native";
import { type FundProfitChangeVO, type FundProfitRecordsVO, profitBarLength } from "@/api/trade/profits";
import { doubleText } from "@/core/text";
import { riseFallColor, signColor } from "@/ui_kit/format/riseFall";
import { useScreen } from "@/ui_kit/layout/screen";
import { Label } from "@/ui_kit/views/Label";

export const PROFIT_ROW_HEIGHT = 56;

interface ProfitRowProps {
  day: FundProfitChangeVO;
  /** All days of the period. The bar compares this day's profit with them. */
  records: FundProfitRecordsVO;
}

/** The profit of one day. */
export function ProfitRow({ day: { x, y }, records }: ProfitRowProps) {
  const { width } = useScreen();
  const room = (width - 2 * MARGIN) * 0.6;
  const profit = y ?? 0;
  const amount = y === undefined ? "--" : doubleText(y);
  return (
    <View accessible style={styles.row}>
      <View style={{ width: room }}>
        <Label size={12} color="#666666">
          {x}
        </Label>
        <View style={styles.track}>
          <View
            style={[
              styles.bar,
              { width: profitBarLength(profit, records, room), backgroundColor: signColor(profit, "#ADADAD") },
            ]}
          />
        </View>
      </View>
      <Label size={15} weight="500" align="right" color={riseFallColor(amount)} numberOfLines={1} style={styles.amount}>
        {amount}
      </Label>
    </View>
  );
}

const MARGIN = 20;

const styles = StyleSheet.create({
  row: {
    height: PROFIT_ROW_HEIGHT,
    flexDirection: "row",
    alignItems: "flex-end",
    gap: 10,
    paddingHorizontal: MARGIN,
    paddingBottom: 15,
  },
  track: { height: 2, marginTop: 8, overflow: "hidden", backgroundColor: "#F9F9F8" },
  bar: { height: 2 },
  amount: { flex: 1 },
});

import { StyleSheet, View } from "react-native";
import type { TopHoldingVO } from "@/api/market/holdings";
import { parseDecimal } from "@/core/decimal";
import { formatDecimal } from "@/ui_kit/format/numbers";
import { Picture } from "@/ui_kit/pictures/Picture";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";

/** A fund's largest investments, and their changes since the previous report. */
export function TopHoldingsTable({ holdings }: { holdings: TopHoldingVO[] }) {
  return (
    <>
      <View style={styles.header}>
        <Label size={12} color={AppColors.textSecondary} style={styles.name}>
          股票名称/代码
        </Label>
        <Label size={12} color={AppColors.textSecondary} align="right" style={styles.share}>
          持仓占比
        </Label>
        <Label size={12} color={AppColors.textSecondary} align="right" style={styles.change}>
          较上期
        </Label>
      </View>
      {holdings.map((holding, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the rows are always replaced together
        <Position key={index} holding={holding} />
      ))}
    </>
  );
}

function Position({ holding }: { holding: TopHoldingVO }) {
  const { name = "--", code = "--", percent = "--" } = holding;
  return (
    <View style={styles.row}>
      <View style={styles.name}>
        <Label color={DARK} numberOfLines={2}>
          {name}
        </Label>
        <Label size={12} font="DIN-Regular" color="#6D6D6D">
          {code}
        </Label>
      </View>
      <Label font="DIN-Regular" color={DARK} align="right" style={styles.share}>
        {`${percent}%`}
      </Label>
      <Change {...holding} />
    </View>
  );
}

/** New and unchanged investments have a word, such as 新进 (new), in place of a change in percent. */
function Change({ change, changeType }: TopHoldingVO) {
  const hasRisen = changeType > 0;
  return (
    <View style={[styles.change, styles.changed]}>
      {changeType !== 0 && <Picture name={`static/images/ic_value_${hasRisen ? "up" : "down"}.png`} size={16} />}
      <Label font="DIN-Regular" color={changeType === 0 ? DARK : hasRisen ? AppColors.rise : AppColors.fall}>
        {changeType === 0 ? (change ?? "--") : formatDecimal(parseDecimal(change)?.toNumber(), { signedPercent: true })}
      </Label>
    </View>
  );
}

const DARK = "#212223";

const styles = StyleSheet.create({
  header: { flexDirection: "row", alignItems: "center", height: 34 },
  row: {
    flexDirection: "row",
    alignItems: "center",
    minHeight: 60,
    paddingVertical: 8,
    borderBottomWidth: 0.5,
    borderColor: AppColors.shadow,
  },
  name: { flex: 6 },
  share: { flex: 3 },
  change: { flex: 4 },
  changed: { flexDirection: "row", alignItems: "center", justifyContent: "flex-end", gap: 6 },
});

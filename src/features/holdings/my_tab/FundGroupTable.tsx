import { observer } from "mobx-react-lite";
import { StyleSheet, View } from "react-native";
import { doubleText } from "@/core/text";
import { signColor } from "@/ui_kit/format/riseFall";
import { Picture } from "@/ui_kit/pictures/Picture";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";
import { SectionCard } from "@/ui_kit/views/SectionCard";
import { Touchable } from "@/ui_kit/views/Touchable";
import { openWebPage, tradePages } from "@/web/webPages";
import { Amount } from "./Amount";
import { type FundGroup, openFundGroup } from "./fundGroups";
import type { MyHoldings } from "./MyHoldings";

interface FundGroupTableProps {
  holdings: MyHoldings;
  showAmounts: boolean;
}

/** The user's assets in each product group. */
export const FundGroupTable = observer(function FundGroupTable({ holdings, showAmounts }: FundGroupTableProps) {
  const { groups, isAwaited, hasAssets, isReady } = holdings;
  if (groups.length === 0) return null;
  if (!isAwaited && !hasAssets) return <NothingHeld mayBuy={isReady} />;
  const rows = groups.length > 1 ? [groups.slice(0, 2), groups.slice(2)].filter((row) => row.length > 0) : [];
  return (
    <SectionCard title="资产分布" radius={12} style={[styles.card, rows.length > 1 && styles.whole]}>
      {rows.map((row, place) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: rows are identified by their index
        <View key={place} style={styles.row}>
          {row.map((group, column) => (
            <GroupCell key={group.code} group={group} isFirst={column === 0} showAmounts={showAmounts} />
          ))}
        </View>
      ))}
    </SectionCard>
  );
});

interface GroupCellProps {
  group: FundGroup;
  isFirst: boolean;
  showAmounts: boolean;
}

function GroupCell({ group, isFirst, showAmounts }: GroupCellProps) {
  const { label, amount, whenMissing, latestProfit } = group;
  return (
    <Touchable onPress={() => openFundGroup(group)} style={[styles.cell, !isFirst && styles.divided]}>
      <Label size={15}>{label}</Label>
      <View style={styles.figures}>
        {amount === undefined ? (
          <Label size={12} color={AppColors.textSecondary}>
            {whenMissing}
          </Label>
        ) : (
          <Amount text={amount} isShown={showAmounts} size={12} font="DIN-Medium" color={AppColors.textSecondary} />
        )}
        {latestProfit !== undefined && latestProfit !== 0 && (
          <Amount
            text={`${latestProfit > 0 ? "+" : ""}${doubleText(latestProfit)}`}
            isShown={showAmounts}
            size={12}
            font="DIN-Medium"
            color={showAmounts ? signColor(latestProfit) : AppColors.textBody}
          />
        )}
      </View>
    </Touchable>
  );
}

function NothingHeld({ mayBuy }: { mayBuy: boolean }) {
  return (
    <SectionCard title="资产分布" titleSize={15} radius={12} style={[styles.card, styles.whole]}>
      <View style={styles.nothing}>
        <Picture name="static/images/ic_main_slg.jpg" size={{ width: 96, height: 106 }} />
        {mayBuy ? (
          <Touchable onPress={() => openWebPage(`${tradePages}FundList`)} hitSlop={8} style={styles.buy}>
            <Label color={AppColors.white}>立即买入</Label>
          </Touchable>
        ) : (
          <Label size={12} color={AppColors.textSecondary}>
            暂无持仓
          </Label>
        )}
      </View>
    </SectionCard>
  );
}

const styles = StyleSheet.create({
  card: { marginTop: 10, marginBottom: 0, paddingLeft: 16, paddingRight: 0, paddingBottom: 0 },
  // The height of the table with two rows, and of `NothingHeld`, which may replace the table after loading. If they
  // differed, everything below would move.
  whole: { height: 200 },
  row: { flex: 1, minHeight: 74, flexDirection: "row" },
  cell: {
    flex: 1,
    justifyContent: "center",
    gap: 6,
    paddingRight: 16,
    borderTopWidth: 0.5,
    borderColor: AppColors.shadow,
  },
  divided: { paddingLeft: 16, borderLeftWidth: 0.5 },
  figures: { minHeight: 16, flexDirection: "row", flexWrap: "wrap", justifyContent: "space-between", columnGap: 10 },
  nothing: { alignItems: "center", gap: 6, paddingRight: 16 },
  buy: {
    height: 30,
    paddingHorizontal: 22,
    justifyContent: "center",
    borderRadius: 15,
    backgroundColor: AppColors.brandRed,
  },
});

import { observer } from "mobx-react-lite";
import { StyleSheet, View } from "react-native";
import { sessionStore } from "@/core/store/SessionStore";
import { doubleText, isNotEmptyString } from "@/core/text";
import { riseFallColor } from "@/ui_kit/format/riseFall";
import { fittingSize } from "@/ui_kit/layout/fittingSize";
import { Picture } from "@/ui_kit/pictures/Picture";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";
import { Touchable } from "@/ui_kit/views/Touchable";
import { explainProfit, type ProfitKind, profits } from "../common/profits";
import { Amount } from "./Amount";
import { openTransactions } from "./entries";
import { openAllHoldings } from "./fundGroups";
import { MemberBar } from "./MemberBar";
import type { MyHoldings } from "./MyHoldings";

interface AssetCardProps {
  holdings: MyHoldings;
  showAmounts: boolean;
  onToggleAmounts: () => void;
}

/** The value and the profits of all holdings, below a bar with the user's membership. */
export const AssetCard = observer(function AssetCard({ holdings, showAmounts, onToggleAmounts }: AssetCardProps) {
  const isClosed = sessionStore.user?.memberInfo?.closed === true;
  const { notConfirmed = 0, updateState } = holdings.data ?? {};
  return (
    <View style={styles.section}>
      {!isClosed && <MemberBar />}
      <View style={[styles.card, isClosed ? styles.alone : styles.overBar]}>
        <Touchable label="全部持仓" onPress={openAllHoldings} style={StyleSheet.absoluteFill} />
        {isNotEmptyString(updateState) && <Badge text={updateState} />}
        {holdings.hasFailed && <Badge text="加载失败，点击重试" onPress={holdings.reload} />}
        <Touchable label={showAmounts ? "隐藏金额" : "显示金额"} onPress={onToggleAmounts} style={styles.title}>
          <Label size={13} color={AppColors.textSecondary}>
            总持仓(元)
          </Label>
          <Picture
            name={showAmounts ? "static/images/ic_show_value.png" : "static/images/ic_hidden_value.png"}
            size={18}
            color={AppColors.textSecondary}
          />
        </Touchable>
        <Amount
          text={holdings.sumOf("totalHolding")}
          isShown={showAmounts}
          isMain
          size={24}
          font="DIN-Bold"
          color={AppColors.textTitle}
          style={styles.total}
        />
        {notConfirmed > 0 && <PendingPurchases amount={notConfirmed} />}
        <View style={styles.profits}>
          {kinds.map((kind) => (
            <Profit key={kind} kind={kind} text={holdings.sumOf(kind)} isShown={showAmounts} />
          ))}
        </View>
      </View>
    </View>
  );
});

const kinds: ProfitKind[] = ["latestProfit", "holdingProfit", "totalProfit"];

function Profit({ kind, text, isShown }: { kind: ProfitKind; text: string; isShown: boolean }) {
  const { name } = profits[kind];
  return (
    <View style={styles.profit}>
      <Touchable label={`${name}说明`} onPress={() => explainProfit(kind)} style={styles.profitName}>
        <Label size={12} color={AppColors.textSecondary}>
          {name}
        </Label>
        <Picture name="static/images/ic_info.png" size={16} color={AppColors.textSecondary} />
      </Touchable>
      <Amount
        text={text}
        isShown={isShown}
        size={fittingSize(15, text, 12)}
        font="DIN-Medium"
        color={isShown ? riseFallColor(text) : AppColors.textSecondary}
        style={styles.untouched}
      />
    </View>
  );
}

/**
 * The amount of purchases that aren't confirmed yet. It is shown even while the user hides the other amounts, and
 * stands in a free corner of the card, so that nothing moves when it appears.
 */
function PendingPurchases({ amount }: { amount: number }) {
  return (
    <Touchable onPress={openTransactions} hitSlop={10} style={styles.pending}>
      <Label size={12} color={AppColors.textBody}>
        买入待确认{" "}
        <Label size={12} font="DIN-Medium" color={AppColors.textBody}>
          {doubleText(amount)}
        </Label>
        {" 元"}
      </Label>
    </Touchable>
  );
}

function Badge({ text, onPress }: { text: string; onPress?: () => void }) {
  const label = (
    <Label size={10} color="#632D2D" numberOfLines={1}>
      {text}
    </Label>
  );
  if (!onPress) return <View style={[styles.badge, styles.untouched]}>{label}</View>;
  return (
    <Touchable onPress={onPress} hitSlop={10} style={styles.badge}>
      {label}
    </Touchable>
  );
}

const styles = StyleSheet.create({
  section: { marginHorizontal: 16 },
  card: { paddingBottom: 14, borderRadius: 10, backgroundColor: AppColors.white },
  overBar: { marginTop: -8 },
  alone: { marginTop: 7 },
  title: { alignSelf: "flex-start", height: 44, flexDirection: "row", alignItems: "center", gap: 6, paddingLeft: 16 },
  total: { marginLeft: 16, pointerEvents: "none" },
  pending: {
    position: "absolute",
    top: 28,
    right: 16,
    height: 22,
    paddingHorizontal: 8,
    justifyContent: "center",
    borderRadius: 4,
    backgroundColor: AppColors.pageBackground,
  },
  profits: { flexDirection: "row", paddingLeft: 16, pointerEvents: "box-none" },
  profit: { flex: 1, pointerEvents: "box-none" },
  profitName: { alignSelf: "flex-start", height: 32, flexDirection: "row", alignItems: "center", gap: 3 },
  /** Texts ignore taps, so that a tap on them reaches the button 全部持仓, which fills the card behind them. */
  untouched: { pointerEvents: "none" },
  badge: {
    position: "absolute",
    top: 0,
    right: 0,
    width: 112,
    height: 24,
    alignItems: "center",
    justifyContent: "center",
    borderTopRightRadius: 10,
    borderBottomLeftRadius: 10,
    backgroundColor: "rgba(239, 60, 52, 0.08)",
  },
});

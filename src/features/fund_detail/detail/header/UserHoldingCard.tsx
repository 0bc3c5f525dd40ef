/*
 * Shows what the user holds of a fund, on a card that opens the holding page when tapped. The
 * outer component decides whether there is anything to show. The inner one keeps the only state,
 * whether the amounts are visible, and applies it to both texts and colours. Taps depend on
 * layers: a button fills the card, the content is drawn over it, and that content lets touches
 * through except at its own buttons, the eye and the upgrade.
 */
import { useState } from "react";
import { StyleSheet, View } from "react-native";
import type { FundUserHoldingVO } from "@/api/market/fundDetail";
import { formerCashFundCode } from "@/core/config/cashFunds";
import { isNotEmptyString } from "@/core/text";
import { riseFallColor } from "@/ui_kit/format/riseFall";
import { TextFormat } from "@/ui_kit/format/TextFormat";
import { fittingSize } from "@/ui_kit/layout/fittingSize";
import { pushPage } from "@/ui_kit/navigation/navigation";
import { Picture } from "@/ui_kit/pictures/Picture";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { BoxedText } from "@/ui_kit/views/BoxedText";
import { Label } from "@/ui_kit/views/Label";
import { Touchable } from "@/ui_kit/views/Touchable";
import { openCashUpgrade } from "@/web/webPages";
import { FundSection } from "../../sections/FundSection";
import type { FundShown } from "../FundShown";

interface UserHoldingCardProps extends FundShown {
  holding: FundUserHoldingVO | undefined;
}

/** The user's holding of the fund. Renders nothing if they don't hold the fund. */
export function UserHoldingCard({ holding, ...fund }: UserHoldingCardProps) {
  // A missing amount counts as nothing held. The comparison is between texts: "0.00" hides the
  // card, "0.01" shows it.
  const { amount = NOTHING } = holding ?? {};
  return holding && amount !== NOTHING ? <Holding {...fund} holding={holding} /> : null;
}

const NOTHING = "0.00";

/** The amounts are hidden until the user taps the eye. */
function Holding({ code, name, holding }: FundShown & { holding: FundUserHoldingVO }) {
  // This state lives in the component, so the amounts are hidden again each time the card is
  // mounted anew.
  const [isShown, setIsShown] = useState(false);
  const { amount, dayProfit, totalProfit, hasCommissionBasis, directHoldingAmount, channelLabel } = holding;
  const open = () => pushPage("HoldingDetailPage", { code, name, showDetailLink: false, salerType: "0" });
  // The fallback is chosen before the hiding, so an empty dayProfit is handled just like "+0.00"
  // and hideable never gets an empty or undefined value.
  const text = (value: string | undefined, whenMissing: string) =>
    TextFormat.hideable(value || whenMissing, isShown, "***");
  // While the amounts are hidden, the colour has to be neutral as well, because a rise or fall
  // colour would give away whether the user made a gain or a loss. An undefined profit is coloured
  // like "+0.00", the text that stands in for it.
  const profitColor = (value = "+0.00") => (isShown ? riseFallColor(value) : AppColors.textSecondary);
  return (
    <FundSection radius={6} style={styles.card}>
      <Touchable label="持仓详情" onPress={open} style={StyleSheet.absoluteFill} />
      <View style={styles.head}>
        <Touchable label={isShown ? "隐藏金额" : "显示金额"} onPress={() => setIsShown(!isShown)} style={styles.title}>
          <Label size={12}>基金持仓(元)</Label>
          <Picture
            name={isShown ? "static/images/ic_show_value.png" : "static/images/ic_hidden_value.png"}
            size={16}
            color={AppColors.textBody}
          />
        </Touchable>
        {isNotEmptyString(channelLabel) && <Tag text={channelLabel} />}
        <View style={styles.space} />
        {directHoldingAmount > 0 && code === formerCashFundCode && (
          <Touchable onPress={openCashUpgrade} hitSlop={14} style={styles.upgrade}>
            <Picture name="static/images/ic_waitup.png" behind="stretch" />
            <Label size={8} color={AppColors.white}>
              可参与升级
            </Label>
          </Touchable>
        )}
        {hasCommissionBasis && <Tag text="含代销" />}
        <Picture name="static/images/chevronrightgray.png" size={12} color={AppColors.textSecondary} />
      </View>
      <View style={styles.figures}>
        <Figure label="持仓金额" value={text(amount, NOTHING)} color={AppColors.textPrimary} />
        <Figure label="昨日收益" value={text(dayProfit, "+0.00")} color={profitColor(dayProfit)} />
        <Figure label="持有收益" value={text(totalProfit, "+0.00")} color={profitColor(totalProfit)} />
      </View>
    </FundSection>
  );
}

/**
 * Takes no touches itself, so a tap on a tag reaches the button behind it and opens the holding
 * page.
 */
function Tag({ text }: { text: string }) {
  return (
    <BoxedText size={8} weight="500" color="#435CDA" box={styles.tag}>
      {text}
    </BoxedText>
  );
}

/**
 * The font size is worked out from the text on display, so it may change when the eye swaps an
 * amount for "***".
 */
function Figure({ label, value, color }: { label: string; value: string; color: string }) {
  return (
    <View style={styles.figure}>
      <Label size={11} color={AppColors.textBody}>
        {label}
      </Label>
      <Label size={fittingSize(15, value, 11)} font="DIN-Bold" color={color} numberOfLines={1}>
        {value}
      </Label>
    </View>
  );
}

/**
 * Whatever is drawn over the button that fills the card blocks its taps in that area, unless it
 * has pointerEvents "none", or "box-none" if it contains buttons of its own. Keep this in mind
 * when adding to the card.
 */
const styles = StyleSheet.create({
  card: { paddingTop: 0 },
  // The row ignores taps between its buttons, so that these taps reach the button behind it, which fills the card.
  head: { flexDirection: "row", alignItems: "center", gap: 6, pointerEvents: "box-none" },
  title: { height: 44, flexDirection: "row", alignItems: "center", gap: 6 },
  space: { flex: 1, pointerEvents: "none" },
  upgrade: { height: 16, paddingHorizontal: 6, justifyContent: "center" },
  tag: {
    paddingHorizontal: 6,
    paddingVertical: 2,
    borderRadius: 50,
    backgroundColor: "rgba(67, 92, 218, 0.1)",
    pointerEvents: "none",
  },
  figures: { flexDirection: "row", gap: 8, pointerEvents: "none" },
  figure: { flex: 1, gap: 6 },
});

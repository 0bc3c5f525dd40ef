/*
 * Shows at most one hint below the amount of a channel and leads on to its background.
 * `AmountBubble` decides which hint applies and passes the texts and the press handler to
 * `Bubble`, which knows nothing of holdings. Unconfirmed purchases open a page of the app, whereas
 * savings goals go through `openGoals` to a web page.
 */
import { StyleSheet, View } from "react-native";
import type { ChannelFundDetailVO, SmartHoldingVO } from "@/api/trade/holdings";
import { Analytics } from "@/core/Analytics";
import { parseDecimal } from "@/core/decimal";
import { doubleText, isNotEmptyString } from "@/core/text";
import { pushPage } from "@/ui_kit/navigation/navigation";
import { Picture } from "@/ui_kit/pictures/Picture";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";
import { Touchable } from "@/ui_kit/views/Touchable";
import { openWebPage, tradePages } from "@/web/webPages";

interface AmountBubbleProps {
  code: string;
  channel: ChannelFundDetailVO;
}

/** Shows the purchases that aren't confirmed yet. Without any, shows the part that is in savings goals (目标智投). */
export function AmountBubble({ code, channel: { toBeConfirmedAmount, smartHolding } }: AmountBubbleProps) {
  // If no number comes out of the parsing, the condition is `undefined` and counts as false, so a
  // missing amount is treated like "0.00" and the savings goals get their turn. The number serves
  // just for this comparison. The bubble shows the text as it came.
  if (parseDecimal(toBeConfirmedAmount)?.gt(0)) {
    const openRecords = () => {
      pushPage("TransactionRecordsPage", { code });
      Analytics.onEvent("HoldingDetailEntryTransactionFlowClick", { code });
    };
    return <Bubble label="待确认：" amount={toBeConfirmedAmount} onPress={openRecords} />;
  }
  if (!smartHolding || smartHolding.smartHoldingAmount <= 0) return null;
  return (
    <Bubble
      label="包括目标智投持仓："
      amount={doubleText(smartHolding.smartHoldingAmount)}
      onPress={() => openGoals(code, smartHolding)}
    />
  );
}

function openGoals(code: string, { containMultiHolding, protocolNo }: SmartHoldingVO): void {
  // Several holdings have no single protocol to show, so this case goes first and ignores
  // `protocolNo`. With neither, a press does nothing.
  if (containMultiHolding) openWebPage(`${tradePages}GoalWin`);
  else if (isNotEmptyString(protocolNo)) {
    openWebPage(`${tradePages}mindDetail?code=${code}&protocolNo=${protocolNo}&tradeType=1`);
  }
}

interface BubbleProps {
  label: string;
  amount: string | undefined;
  onPress: () => void;
}

/** A bubble that points to the amount above it. */
function Bubble({ label, amount, onPress }: BubbleProps) {
  return (
    <Touchable onPress={onPress} hitSlop={10} style={styles.bubble}>
      <TrianglePointer />
      <Label size={12} color={AppColors.textBody}>
        {label}
        <Label size={12} weight="700">
          {amount}
        </Label>
        {" 元"}
      </Label>
      <Picture name="static/images/chevronrightgray.png" size={16} />
    </Touchable>
  );
}

/** A turned square. Only its upper half is visible, as a triangle above the bubble. */
function TrianglePointer() {
  return <View style={styles.pointer} />;
}

/**
 * The pointer's `top` is minus half its height, which puts its centre on the bubble's upper edge.
 * Turned by 45°, it rises about 4.95 above that edge (7 × √2 / 2), which the `marginTop` of 5 just
 * covers. Change these numbers together.
 */
const styles = StyleSheet.create({
  bubble: {
    alignSelf: "flex-start",
    flexDirection: "row",
    alignItems: "center",
    marginLeft: 10,
    marginTop: 5,
    marginBottom: 10,
    paddingHorizontal: 8,
    paddingVertical: 5,
    borderRadius: 4,
    backgroundColor: AppColors.pageBackground,
  },
  pointer: {
    position: "absolute",
    top: -3.5,
    left: 31,
    width: 7,
    height: 7,
    transform: [{ rotate: "45deg" }],
    backgroundColor: AppColors.pageBackground,
  },
});

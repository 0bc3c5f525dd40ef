/*
 * Draws the page's footer: a line with the fee if a rate is known, and below it the watch list
 * button beside the main button. `fundActionOf` turns the fund and the reminders into the main
 * button's text, state and action, so this code doesn't decide between buying and reminding. The
 * bar is an observer because it reads the watch list through `state.isWatched` while rendering.
 */
import { observer } from "mobx-react-lite";
import { StyleSheet, View } from "react-native";
import type { NewFundDetailVO } from "@/api/market/newFunds";
import { isNotEmptyString } from "@/core/text";
import { Picture } from "@/ui_kit/pictures/Picture";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { GradientButton } from "@/ui_kit/views/GradientButton";
import { Label } from "@/ui_kit/views/Label";
import { Touchable } from "@/ui_kit/views/Touchable";
import { fundActionOf } from "../subscription";
import type { NewFundDetailPageState } from "./NewFundDetailPageState";

interface SubscriptionBarProps {
  fund: NewFundDetailVO;
  state: NewFundDetailPageState;
}

/** The footer with the subscription fee and the buttons. */
export const SubscriptionBar = observer(function SubscriptionBar({ fund, state }: SubscriptionBarProps) {
  // `isDone` turns the button off, but its text stays visible.
  const { text, isDone, run } = fundActionOf(fund, state.reminders, "去购买");
  const { tradeRate, beforeDiscountRate } = fund;
  return (
    <>
      {isNotEmptyString(tradeRate) && <FeeLine rate={tradeRate} formerRate={beforeDiscountRate} />}
      <View style={styles.bar}>
        <WatchButton isWatched={state.isWatched} onPress={() => state.toggleWatched()} />
        <GradientButton text={text} enabled={!isDone} onPress={run} height={40} style={styles.action} />
      </View>
    </>
  );
});

/**
 * The former rate is struck through and shown only if it differs. With "1.2" and "0.12" the line
 * ends in a struck "1.2%" and a red " 0.12%". The texts are compared, not the numbers, so "1.0"
 * and "1.00" count as different.
 */
function FeeLine({ rate, formerRate }: { rate: string; formerRate: string | undefined }) {
  return (
    <View style={styles.fee}>
      <Label>
        买入费率：最低
        {isNotEmptyString(formerRate) && formerRate !== rate && (
          <Label color={AppColors.textSecondary} style={styles.former}>{`${formerRate}%`}</Label>
        )}
        <Label color={AppColors.brandRed}>{` ${rate}%`}</Label>
      </Label>
    </View>
  );
}

/**
 * Holds no state of its own: the icon, colour and text all follow `isWatched`, and a tap only
 * calls `onPress`.
 */
function WatchButton({ isWatched, onPress }: { isWatched: boolean; onPress: () => void }) {
  const color = isWatched ? AppColors.brandRed : AppColors.textSecondary;
  return (
    <Touchable onPress={onPress} style={styles.watch}>
      <Picture
        name={isWatched ? "static/images/ic_delete_watch.png" : "static/images/ic_add_watch.png"}
        size={20}
        color={color}
      />
      <Label size={10} lineHeight={1.5} color={color}>
        {isWatched ? "取消自选" : "加自选"}
      </Label>
    </Touchable>
  );
}

/**
 * The action takes the width that the watch button's fixed 72 points and the margins leave.
 */
const styles = StyleSheet.create({
  fee: {
    height: 45,
    alignItems: "center",
    justifyContent: "center",
    borderBottomWidth: 0.5,
    borderColor: AppColors.shadow,
  },
  former: { textDecorationLine: "line-through" },
  bar: { height: 60, flexDirection: "row", alignItems: "center" },
  watch: { width: 72, height: 60, alignItems: "center", justifyContent: "center" },
  action: { flex: 1, marginHorizontal: 16 },
});

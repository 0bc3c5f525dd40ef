import { StyleSheet, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { isBuyable, isSellable } from "@/api/market/tradeFlags";
import type { HoldingFundDetailVO } from "@/api/trade/holdings";
import { scaled } from "@/ui_kit/layout/screen";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { GradientButton } from "@/ui_kit/views/GradientButton";
import { Label } from "@/ui_kit/views/Label";
import { Touchable } from "@/ui_kit/views/Touchable";
import { buy, flagsOf, type HeldFund, sell, startPlan } from "./trades";

interface HoldingActionBarProps {
  fund: HeldFund;
  detail: HoldingFundDetailVO;
  isHeldAtAgency: boolean;
  /** Whether the fund is the old fund of the cash account (泉钱袋), which was replaced by a new one. */
  isFormerCashFund: boolean;
}

/** The buttons to trade a held fund. */
export function HoldingActionBar({ fund, detail, isHeldAtAgency, isFormerCashFund }: HoldingActionBarProps) {
  const { bottom } = useSafeAreaInsets();
  const flags = flagsOf(detail);
  const hasPlans = flags.investPlanable === true;
  const canBuy = isBuyable(flags);
  const canSell = isSellable(flags, detail.directHoldingAmount);
  return (
    <View style={[styles.footer, { paddingBottom: bottom }]}>
      {isHeldAtAgency && (
        <View style={styles.notice}>
          <Label size={10} color={AppColors.brandRed}>
            代销资产的赎回/转换，请到销售机构处操作
          </Label>
        </View>
      )}
      <View style={styles.bar}>
        <Touchable onPress={() => sell(fund, detail)} style={[styles.sale, { paddingLeft: scaled(34) }]}>
          <Label size={15} weight="500" color={canSell ? AppColors.textTitle : "rgba(25, 25, 25, 0.3)"}>
            转换/卖出
          </Label>
        </Touchable>
        <View style={styles.pill}>
          {hasPlans && (
            <Touchable onPress={() => startPlan(fund, detail)} style={[styles.plan, { width: scaled(110) }]}>
              <Label size={16} weight="600" color={AppColors.brandRed}>
                定投
              </Label>
            </Touchable>
          )}
          <GradientButton
            text={canBuy ? "买入" : "暂停买入"}
            enabled={canBuy}
            onPress={() => buy(fund, detail, isFormerCashFund)}
            width={scaled(hasPlans ? 110 : 220)}
            height={40}
            radius={0}
          />
        </View>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  footer: { backgroundColor: AppColors.white },
  notice: { height: 24, alignItems: "center", justifyContent: "center", backgroundColor: "#FCF6F5" },
  bar: { height: 60, flexDirection: "row", alignItems: "center", paddingRight: 16 },
  sale: { height: 60, flex: 1, justifyContent: "center" },
  pill: { flexDirection: "row", borderRadius: 20, overflow: "hidden" },
  plan: { height: 40, alignItems: "center", justifyContent: "center", backgroundColor: "#FAECEA" },
});

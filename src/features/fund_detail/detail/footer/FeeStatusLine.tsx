import { StyleSheet } from "react-native";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";

interface FeeStatusLineProps {
  /** In percent. The purchase fee before the discount. */
  originTradeRate: string | undefined;
  /** In percent. The current purchase fee. */
  currentTradeRate: string;
  lockupDesc: string | undefined;
  fundStatus: string | undefined;
}

/** Shows the purchase fee, and whether the fund can be bought and sold now. */
export function FeeStatusLine({ originTradeRate, currentTradeRate, lockupDesc, fundStatus }: FeeStatusLineProps) {
  const status = fundStatusText(fundStatus);
  return (
    <Label size={10} lineHeight={1.4} color={AppColors.textBody} numberOfLines={3} style={styles.line}>
      最低买入费率：
      {originTradeRate && (
        <Label size={10} color="#909090" style={styles.former}>
          {`${originTradeRate}%`}
        </Label>
      )}
      <Label size={10} color="#FF5A50">{` ${currentTradeRate}%`}</Label>
      {" 。"}
      {lockupDesc}
      {status !== "" && `\n基金状态:${status}。`}
    </Label>
  );
}

const statusTexts: Record<string, string> = {
  "0": "开放买入，开放卖出",
  "1": "募集中",
  "5": "暂停买入，开放卖出",
  "6": "开放买入，暂停卖出",
  "9": "暂停交易",
};

function fundStatusText(code = ""): string {
  return statusTexts[code] ?? "";
}

const styles = StyleSheet.create({
  line: { paddingHorizontal: 16, paddingVertical: 6 },
  former: { textDecorationLine: "line-through" },
});

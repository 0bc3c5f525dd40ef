import { StyleSheet } from "react-native";
import type { HoldingFundDetailVO } from "@/api/trade/holdings";
import { showAlertDialog } from "@/ui_kit/dialog/alerts";
import { pushPage } from "@/ui_kit/navigation/navigation";
import { Picture } from "@/ui_kit/pictures/Picture";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";
import { SectionCard } from "@/ui_kit/views/SectionCard";
import { Touchable } from "@/ui_kit/views/Touchable";
import { isPrivatePlacement } from "./trades/trades";

/** Shows how the fund's dividends are paid. A tap opens the page to change this, except for money-market funds. */
export function DividendEntry({ code, detail }: { code: string; detail: HoldingFundDetailVO }) {
  const { dividendTypeName, dividendTypeCode } = detail.channelFundDetails?.[0] ?? {};
  const open = () => {
    if (detail.fundNavWithTrade?.cashFundCode) {
      showAlertDialog("当前基金仅支持红利再投资", { leftText: "我知道了", singleColor: AppColors.brandRed });
    } else {
      pushPage("DividendMethodPage", { code, dividendTypeCode, modifiable: !isPrivatePlacement(detail) });
    }
  };
  return (
    <SectionCard radius={4} style={styles.card}>
      <Touchable onPress={open} style={styles.row}>
        <Label size={15} style={styles.title}>
          分红方式
        </Label>
        <Label size={13} color={AppColors.textSecondary}>
          {dividendTypeName}
        </Label>
        <Picture name="static/images/chevronrightgray.png" size={16} />
      </Touchable>
    </SectionCard>
  );
}

const styles = StyleSheet.create({
  card: { padding: 0 },
  row: { height: 52, flexDirection: "row", alignItems: "center", paddingHorizontal: 15, gap: 4 },
  title: { flex: 1 },
});

import { StyleSheet } from "react-native";
import { documentAddresses } from "@/core/config/documents";
import { showContentDialog } from "@/ui_kit/dialog/alerts";
import { pushPage } from "@/ui_kit/navigation/navigation";
import { Picture } from "@/ui_kit/pictures/Picture";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";
import { SectionCard } from "@/ui_kit/views/SectionCard";
import { Touchable } from "@/ui_kit/views/Touchable";

/** Says when the purchase is confirmed, and explains the one-click purchase (一键购). */
export function TradeRuleCard({ rule }: { rule: string | undefined }) {
  return (
    <SectionCard>
      <Label size={12} color={AppColors.textSecondary} lineHeight={1.5}>
        {rule}
      </Label>
      <Touchable onPress={explainOneClick} hitSlop={4} style={styles.banner}>
        <Label size={12} color={AppColors.gold} style={styles.question}>
          使用一键购即可享0折购基，什么是一键购？
        </Label>
        <Picture name="static/images/ic_info.png" size={12} color={AppColors.gold} />
      </Touchable>
    </SectionCard>
  );
}

function explainOneClick(): void {
  const openRules = () =>
    pushPage("PdfViewerPage", { title: "一键购业务规则", url: documentAddresses.oneClickPurchaseRules });
  showContentDialog(
    <Label lineHeight={1.6}>
      {"将一键完成：\n1.将银行内资金存入岚石现金禾润货币A；\n2.将岚石现金禾润货币A转入对应基金。\n\n已阅读并同意"}
      <Label role="link" color={AppColors.brandRed} lineHeight={2} onPress={openRules}>
        《一键购业务协议》
      </Label>
    </Label>,
    { title: "什么是一键购？", leftText: "我知道了", singleColor: AppColors.brandRed },
  );
}

const styles = StyleSheet.create({
  banner: {
    minHeight: 37,
    marginTop: 10,
    paddingHorizontal: 10,
    paddingVertical: 8,
    flexDirection: "row",
    alignItems: "center",
    gap: 4,
    borderRadius: 5,
    backgroundColor: "#FAF5EF",
  },
  question: { flexShrink: 1 },
});

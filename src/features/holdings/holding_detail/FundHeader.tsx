import { StyleSheet, View } from "react-native";
import type { HoldingFundDetailVO } from "@/api/trade/holdings";
import { Analytics } from "@/core/Analytics";
import { fundRiskLevelNames } from "@/features/verification";
import { pushPage } from "@/ui_kit/navigation/navigation";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";
import { SectionCard } from "@/ui_kit/views/SectionCard";
import { Touchable } from "@/ui_kit/views/Touchable";
import { isPrivatePlacement, openPrivatePlacement } from "./trades/trades";

interface FundHeaderProps {
  code: string;
  detail: HoldingFundDetailVO;
  /** Whether the card shows 详情 and opens the fund's own page. A private placement's card opens its page in any case. */
  showDetailLink: boolean;
}

/** The name, code, labels and risk level of the held fund. */
export function FundHeader({ code, detail, showDetailLink }: FundHeaderProps) {
  const { fundCode = code, fundName, labels = [], fundNavWithTrade } = detail;
  const isPrivate = isPrivatePlacement(detail);
  const open = () => {
    if (isPrivate) return openPrivatePlacement(code);
    pushPage("FundDetailPage", { code, name: fundName ?? "" });
    Analytics.onEvent("HoldingDetailFundDetailClick", { code: fundCode });
  };
  const texts = (
    <>
      <View style={styles.line}>
        <Label size={16} weight="500" lineHeight={1.4} color={AppColors.textTitle} style={styles.name}>
          {fundName || "--"}
        </Label>
        {showDetailLink && (
          <Label size={12} color={AppColors.brandRed} style={styles.link}>
            详情
          </Label>
        )}
      </View>
      <View style={styles.line}>
        <Label size={12} color={AppColors.textSecondary} numberOfLines={1} style={styles.name}>
          {[code, ...labels.slice(0, 3)].join(" ")}
        </Label>
        <Label size={12} color={AppColors.textSecondary}>
          {fundRiskLevelNames[fundNavWithTrade?.riskLevel ?? -1]}
        </Label>
      </View>
    </>
  );
  return (
    <SectionCard radius={4} style={styles.card}>
      {isPrivate || showDetailLink ? (
        <Touchable accessibilityRole="link" onPress={open} style={styles.content}>
          {texts}
        </Touchable>
      ) : (
        <View style={styles.content}>{texts}</View>
      )}
    </SectionCard>
  );
}

const styles = StyleSheet.create({
  card: { padding: 0 },
  content: { padding: 15, gap: 4 },
  line: { flexDirection: "row", alignItems: "center", gap: 10 },
  name: { flexShrink: 1 },
  link: { flexShrink: 0 },
});

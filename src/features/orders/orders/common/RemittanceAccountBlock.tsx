import { setStringAsync } from "expo-clipboard";
import { StyleSheet, View } from "react-native";
import type { OrderDetailVO } from "@/api/trade/orders";
import { isNotEmptyString } from "@/core/text";
import { showToast } from "@/ui_kit/dialog/toast";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { HighlightedText } from "@/ui_kit/views/HighlightedText";
import { Label } from "@/ui_kit/views/Label";
import { SectionCard } from "@/ui_kit/views/SectionCard";
import { Touchable } from "@/ui_kit/views/Touchable";

type Remittance = Pick<
  OrderDetailVO,
  "remitTitle" | "remitInfo" | "remitCard" | "remitAccountName" | "remitAccountNumber" | "remitAccountBank"
>;

/** The bank account to which the user must send the money for an order. Empty unless a remittance is expected. */
export function RemittanceAccountBlock({ order }: { order: Remittance }) {
  const { remitTitle, remitInfo, remitCard = "", remitAccountName, remitAccountNumber, remitAccountBank } = order;
  const needed = [remitTitle, remitInfo, remitAccountName, remitAccountNumber, remitAccountBank];
  if (!needed.every(isNotEmptyString)) return null;
  return (
    <SectionCard title={remitTitle} titleSize={14} style={styles.card}>
      <HighlightedText
        size={12}
        lineHeight={1.6}
        color={AppColors.textSecondary}
        text={remitInfo ?? ""}
        words={[{ word: remitCard, wholeWord: true, style: styles.cardName }]}
        style={styles.info}
      />
      <CopyableRow label="收款名" value={remitAccountName} />
      <CopyableRow label="收款号" value={remitAccountNumber} />
      <CopyableRow label="收款行" value={remitAccountBank} isLast />
    </SectionCard>
  );
}

function CopyableRow({ label, value = "", isLast }: { label: string; value?: string; isLast?: boolean }) {
  const copy = async () => {
    await setStringAsync(value);
    showToast("内容已复制到剪贴板");
  };
  return (
    <View style={[styles.row, !isLast && styles.divided]}>
      <Label color={AppColors.textSecondary}>{label}</Label>
      <Label style={styles.value}>{value}</Label>
      <Touchable label={`复制${label}`} onPress={copy} style={styles.copy}>
        <Label color={AppColors.brandRed}>复制</Label>
      </Touchable>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { paddingBottom: 4 },
  cardName: { color: AppColors.orange },
  info: { marginBottom: 4 },
  row: { minHeight: 44, flexDirection: "row", alignItems: "center" },
  divided: { borderBottomWidth: 0.5, borderColor: AppColors.shadow },
  value: { flex: 1, marginLeft: 12 },
  copy: { width: 44, height: 44, alignItems: "flex-end", justifyContent: "center" },
});

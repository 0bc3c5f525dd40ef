import { StyleSheet, View } from "react-native";
import { Analytics } from "@/core/Analytics";
import { pushPage } from "@/ui_kit/navigation/navigation";
import { Picture } from "@/ui_kit/pictures/Picture";
import type { PictureName } from "@/ui_kit/pictures/pictures";
import { Label } from "@/ui_kit/views/Label";
import { SectionCard } from "@/ui_kit/views/SectionCard";
import { Touchable } from "@/ui_kit/views/Touchable";

interface Entry {
  label: string;
  icon: PictureName;
  event: string;
  open: () => void;
}

/** Buttons for the profits, transactions and plans of a held fund. */
export function HoldingEntries({ code, hasPlans }: { code: string; hasPlans: boolean }) {
  const entries: Entry[] = [
    {
      label: "收益明细",
      icon: "static/images/ic_transaction.png",
      event: "HoldingDetailEntryProfitDetailClick",
      open: () => pushPage("FundProfitDetailPage", { code }),
    },
    {
      label: "交易流水",
      icon: "static/images/ic_order.png",
      event: "HoldingDetailEntryTransactionFlowClick",
      open: () => pushPage("TransactionRecordsPage", { code }),
    },
  ];
  const plans: Entry = {
    label: "我的定投",
    icon: "static/images/ic_aip.png",
    event: "HoldingDetailEntryAIPManagerClick",
    open: () => pushPage("AIPManagerPage", { code }),
  };
  return (
    <SectionCard radius={4} style={styles.card}>
      {[...entries, ...(hasPlans ? [plans] : [])].map(({ label, icon, event, open }, index) => {
        const press = () => {
          open();
          Analytics.onEvent(event, { code });
        };
        return (
          <Touchable key={label} accessibilityRole="link" onPress={press} style={styles.entry}>
            {index > 0 && <View style={styles.divider} />}
            <Picture name={icon} size={20} />
            <Label>{label}</Label>
          </Touchable>
        );
      })}
    </SectionCard>
  );
}

const styles = StyleSheet.create({
  card: { flexDirection: "row", padding: 0 },
  entry: { flex: 1, height: 60, flexDirection: "row", alignItems: "center", justifyContent: "center", gap: 7 },
  divider: { position: "absolute", left: 0, width: 1, height: 12, backgroundColor: "rgba(151, 151, 151, 0.2)" },
});

import { StyleSheet, View } from "react-native";
import { Picture } from "@/ui_kit/pictures/Picture";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";
import { PlanCard } from "./PlanCard";
import { contentLines } from "./planTexts";

/** Shows a plan's amount and cycle, and below them where its money comes from and goes to. */
export function AipPlanContentRow({ aipContent }: { aipContent: string | undefined }) {
  const [terms, transfer] = contentLines(aipContent);
  return (
    <PlanCard style={styles.card}>
      <Label size={13} color={AppColors.textBody}>
        {terms}
      </Label>
      <View style={styles.transfer}>
        <Picture name="static/images/ic_aip_trans.png" size={16} />
        <Label size={13} color={AppColors.textBody} style={styles.text}>
          {transfer}
        </Label>
      </View>
    </PlanCard>
  );
}

const styles = StyleSheet.create({
  card: { paddingVertical: 10, gap: 5 },
  transfer: { flexDirection: "row", alignItems: "center", gap: 5 },
  text: { flex: 1 },
});

import { observer } from "mobx-react-lite";
import { StyleSheet, View } from "react-native";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { DashedLine } from "@/ui_kit/views/DashedLine";
import { Label } from "@/ui_kit/views/Label";
import { isSuspended } from "./planOwner";

interface AipStatusCardProps {
  planName: string | undefined;
  status: string | undefined;
  /** False if the plan's fund is too risky for the user. */
  matched: boolean;
}

/** The first line of a plan's card, with the plan's name and status. */
export const AipStatusCard = observer(function AipStatusCard({ planName, status, matched }: AipStatusCardProps) {
  const shown = isSuspended(matched) ? "暂停扣款" : status;
  return (
    <>
      <View style={styles.line}>
        <Label color={AppColors.textSecondary} numberOfLines={1} style={styles.name}>
          {planName || "定投计划"}
        </Label>
        <Label size={12} color={shown === "进行中" ? RUNNING : HALTED}>
          {shown}
        </Label>
      </View>
      <DashedLine color={AppColors.pageBackground} thickness={1} dash={3} />
    </>
  );
});

const RUNNING = "#3E5CD7";
const HALTED = "#E8453C";

const styles = StyleSheet.create({
  line: { height: 40, flexDirection: "row", alignItems: "center", gap: 10 },
  name: { flex: 1 },
});

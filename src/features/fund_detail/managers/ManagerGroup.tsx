import { StyleSheet, View } from "react-native";
import type { FundManagerVO, ManagerSectionVO } from "@/api/market/managers";
import { RemoteImage } from "@/ui_kit/pictures/RemoteImage";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";
import { returnColour } from "./managerTexts";

/** The managers who managed a fund at the same time, and the fund's return in that time. */
export function ManagerGroup({ section }: { section: ManagerSectionVO }) {
  const { productTenureYield, tenureDays = "--", managers = [] } = section;
  return (
    <View style={styles.group}>
      <Label size={11} color={AppColors.textSecondary}>
        任期回报:{" "}
        <Label size={11} color={returnColour(productTenureYield)}>
          {productTenureYield || "--"}
        </Label>
        {` (${tenureDays})`}
      </Label>
      <View style={styles.grid}>
        {managers.map((manager) => (
          <View key={manager.id ?? manager.name} style={styles.cell}>
            <ManagerAvatar manager={manager} />
            <Label size={15} numberOfLines={1}>
              {manager.name}
            </Label>
          </View>
        ))}
      </View>
    </View>
  );
}

export function ManagerAvatar({ manager }: { manager: FundManagerVO | undefined }) {
  return <RemoteImage address={manager?.avatar} style={styles.avatar} />;
}

const styles = StyleSheet.create({
  group: { gap: 10 },
  grid: { flexDirection: "row", flexWrap: "wrap" },
  cell: { width: "25%", height: 62, gap: 6 },
  avatar: { width: 32, height: 32, borderRadius: 16, backgroundColor: AppColors.pageBackground },
});

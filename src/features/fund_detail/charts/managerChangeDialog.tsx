import { StyleSheet, View } from "react-native";
import type { ManagerSectionVO, ManagerTabVO, ManagerTenureVO } from "@/api/market/managers";
import { DialogBuilder } from "@/ui_kit/dialog/DialogBuilder";
import { pushPage } from "@/ui_kit/navigation/navigation";
import { Picture } from "@/ui_kit/pictures/Picture";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";
import { ManagerAvatar, ManagerGroup } from "../managers/ManagerGroup";
import { returnColour, tenurePeriod } from "../managers/managerTexts";

/** Shows a fund's current and previous managers, and the fund's return while they managed it. */
export function showManagerChangeDialog(managerTab: ManagerTabVO): DialogBuilder {
  const { fundArchiveManagerSet: present = [], historyManagers = [] } = managerTab;
  // The latest group of former managers. If there is only one group, it isn't shown.
  const before = historyManagers.length > 1 && historyManagers[0]?.managers?.length ? historyManagers[0] : undefined;
  const dialog = new DialogBuilder();
  dialog.width = 300;
  dialog.radius = 8;
  dialog.barrierDismissible = false;
  const openManagers = () => dialog.closeThen(() => pushPage("FundManagersPage", { managerTab }));
  dialog.add(<ChangeOfManagers present={present} before={before} />);
  dialog.addDivider();
  dialog.addDoubleButton(
    { text: "历任基金经理", onPress: openManagers, size: 16 },
    { text: "取消", onPress: () => dialog.dismiss(), size: 16, color: AppColors.brandRed },
  );
  return dialog.show();
}

function ChangeOfManagers({ present, before }: { present: ManagerTenureVO[]; before: ManagerSectionVO | undefined }) {
  return (
    <View style={styles.content}>
      <Label size={12} align="center">
        {`${present[0]?.leavingDate ?? ""} 基金经理变更`.trim()}
      </Label>
      <View style={styles.present}>
        {before && (
          <View style={styles.strip}>
            <Picture name="static/images/ic_manager_change_c.png" size={6} />
            <View style={styles.line} />
          </View>
        )}
        <View style={styles.managers}>
          <Label size={14}>现任基金经理</Label>
          {present.map((tenure) => (
            <CurrentManager key={tenure.manager?.id ?? tenure.takeUpDate} tenure={tenure} />
          ))}
        </View>
      </View>
      {before && (
        <>
          <View style={styles.change}>
            <Picture name="static/images/ic_manager_change_m.png" size={12} />
            <Label size={11} color={AppColors.textSecondary}>
              变更为
            </Label>
          </View>
          <View style={styles.before}>
            <Label size={14}>变更前基金经理</Label>
            <ManagerGroup section={before} />
          </View>
        </>
      )}
    </View>
  );
}

function CurrentManager({ tenure }: { tenure: ManagerTenureVO }) {
  const { manager, returnOnTenure, tenureDays = "--" } = tenure;
  return (
    <View style={styles.manager}>
      <ManagerAvatar manager={manager} />
      <View style={styles.texts}>
        <View style={styles.name}>
          <Label size={15}>{manager?.name}</Label>
          <Label size={12} lineHeight={1.5} color={AppColors.textSecondary} numberOfLines={1}>
            {tenurePeriod(tenure)}
          </Label>
        </View>
        <Label size={11} color={AppColors.textSecondary}>
          任期回报:{" "}
          <Label size={11} color={returnColour(returnOnTenure)}>
            {`${returnOnTenure ?? ""}%`}
          </Label>
          {` (${tenureDays})`}
        </Label>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  content: { alignSelf: "stretch", paddingTop: 12, paddingBottom: 8, gap: 12 },
  present: { flexDirection: "row", paddingHorizontal: 15 },
  strip: { width: 15, alignItems: "flex-start", paddingTop: 7, gap: 4 },
  line: { flex: 1, width: 0.8, marginLeft: 2.6, backgroundColor: "rgba(0, 0, 0, 0.2)" },
  managers: { flex: 1, gap: 12 },
  manager: { flexDirection: "row", alignItems: "center", minHeight: 44, gap: 10 },
  texts: { flex: 1, gap: 3 },
  name: { flexDirection: "row", alignItems: "center", gap: 10 },
  change: { flexDirection: "row", alignItems: "center", gap: 4, paddingLeft: 12 },
  before: { gap: 8, paddingLeft: 28, paddingRight: 15 },
});

/*
 * Shows who manages a fund now and who did before, using only the page's arguments. Present
 * managers and past sections each get a card, which is left out if its list is empty, and if both
 * are empty a placeholder takes the place of the whole content. The past sections form a timeline:
 * each draws its own marker and its own piece of the line, and the position in the list decides
 * how they look.
 */
import { ScrollView, StyleSheet, View } from "react-native";
import type { ManagerSectionVO, ManagerTenureVO } from "@/api/market/managers";
import { ScreenFoot } from "@/ui_kit/layout/ScreenFoot";
import type { PageProps } from "@/ui_kit/navigation/pages";
import { Picture } from "@/ui_kit/pictures/Picture";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { AppBar } from "@/ui_kit/views/AppBar";
import { EmptyText } from "@/ui_kit/views/EmptyViews";
import { Label } from "@/ui_kit/views/Label";
import { SectionCard } from "@/ui_kit/views/SectionCard";
import { ManagerAvatar, ManagerGroup } from "./ManagerGroup";
import { returnColour, tenurePeriod } from "./managerTexts";

/** A fund's current and former managers. */
export function FundManagersPage({ args: { managerTab } }: PageProps<"FundManagersPage">) {
  // The tab and each of its lists may be undefined. Both lists then count as empty, so the lengths
  // below can be read without further tests.
  const { fundArchiveManagerSet: present = [], historyManagers: past = [] } = managerTab ?? {};
  const appBar = <AppBar title="历任基金经理" />;
  if (present.length + past.length === 0) {
    return (
      <View style={styles.page}>
        {appBar}
        <EmptyText />
      </View>
    );
  }
  return (
    <View style={styles.page}>
      {appBar}
      <ScrollView contentContainerStyle={styles.content}>
        {present.length > 0 && (
          <SectionCard title="现任基金经理">
            {present.map((tenure) => (
              <CurrentManager key={tenure.manager?.id ?? tenure.takeUpDate} tenure={tenure} />
            ))}
          </SectionCard>
        )}
        {past.length > 0 && (
          <SectionCard title="历任基金经理">
            {past.map((section, index) => (
              <PastGroup
                key={section.section}
                section={section}
                isFirst={index === 0}
                isLast={index === past.length - 1}
              />
            ))}
          </SectionCard>
        )}
        <ScreenFoot />
      </ScrollView>
    </View>
  );
}

/**
 * The tenure may come without a manager. The name is then blank, but the period and the return are
 * still shown. A return of 12.5 reads "12.5%", and a missing one "--%".
 */
function CurrentManager({ tenure }: { tenure: ManagerTenureVO }) {
  const { manager, returnOnTenure, tenureDays = "--" } = tenure;
  return (
    <View style={styles.manager}>
      <View style={styles.name}>
        <ManagerAvatar manager={manager} />
        <Label size={15}>{manager?.name}</Label>
      </View>
      <View style={styles.facts}>
        <View style={styles.fact}>
          <Label size={11} color={AppColors.textSecondary}>
            本基金任期
          </Label>
          <Label size={13}>{tenurePeriod(tenure)}</Label>
        </View>
        <View style={[styles.fact, styles.right]}>
          <Label size={11} color={AppColors.textSecondary}>{`任期回报: (${tenureDays})`}</Label>
          <Label size={15} font="DIN-Medium" color={returnColour(returnOnTenure)}>
            {`${returnOnTenure || "--"}%`}
          </Label>
        </View>
      </View>
    </View>
  );
}

/**
 * Both flags are true if there is just one section, which then has the marker of the first section
 * and no line.
 */
interface PastGroupProps {
  section: ManagerSectionVO;
  isFirst: boolean;
  isLast: boolean;
}

/**
 * The strip is as tall as the group beside it, and the line fills what the marker leaves of that
 * height. The space between two sections is padding inside the group, not a gap between the
 * groups, so the line runs on through it down to the next section. The last section has nothing to
 * connect to and gets no line.
 */
function PastGroup({ section, isFirst, isLast }: PastGroupProps) {
  return (
    <View style={styles.past}>
      <View style={styles.strip}>
        <Picture name={`static/images/ic_manager_change_${isFirst ? "c" : "g"}.png`} size={6} />
        {!isLast && <View style={styles.line} />}
      </View>
      <View style={styles.group}>
        <Label size={14}>{section.section}</Label>
        <ManagerGroup section={section} />
      </View>
    </View>
  );
}

/**
 * The middle of the line is 2.6 + 0.8 / 2 = 3 points from the left, which is the middle of the
 * marker with its size of 6. If one of these numbers changes, the others have to follow, or the
 * line no longer meets the markers at their centre.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: AppColors.pageBackground },
  content: { paddingVertical: 10 },
  manager: { paddingVertical: 8, gap: 10 },
  name: { flexDirection: "row", alignItems: "center", gap: 10 },
  facts: { flexDirection: "row", justifyContent: "space-between" },
  fact: { gap: 4 },
  right: { alignItems: "flex-end" },
  past: { flexDirection: "row" },
  strip: { width: 16, paddingTop: 7, gap: 4 },
  line: { flex: 1, width: 0.8, marginLeft: 2.6, backgroundColor: "rgba(0, 0, 0, 0.2)" },
  group: { flex: 1, gap: 6, paddingBottom: 14 },
});

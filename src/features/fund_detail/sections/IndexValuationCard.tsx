import { StyleSheet, View } from "react-native";
import type { IndexValuePointVO } from "@/api/market/netValues";
import { Picture } from "@/ui_kit/pictures/Picture";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";
import { SectionCard } from "@/ui_kit/views/SectionCard";
import { Touchable } from "@/ui_kit/views/Touchable";
import { openWebPage, tradePages } from "@/web/webPages";
import { BLUE, valuationLevelOf, valuationLevels } from "./valuationLevels";

/** How expensive a fund's index is, compared with its past. `point` is `undefined` until it is loaded. */
export function IndexValuationCard({ point }: { point: IndexValuePointVO | undefined }) {
  const { perPercent, perMin = "--", perMax = "--" } = point ?? {};
  const level = perPercent === undefined ? -1 : valuationLevelOf(perPercent);
  return (
    <SectionCard radius={6} style={styles.card}>
      <View style={styles.head}>
        <Label role="heading" aria-level={2} size={15} weight="700">
          {`当前PE分位${perPercent === undefined ? "--" : `${(perPercent * 100).toFixed(2)}%`}`}
        </Label>
        <Touchable
          label="指数估值说明"
          onPress={() => openWebPage(`${tradePages}indexToolDetails`)}
          hitSlop={{ top: 8, bottom: 8 }}
          style={styles.info}
        >
          <Picture name="static/images/ic_info.png" size={18} />
        </Touchable>
      </View>
      <Label size={12} color={AppColors.textSecondary} style={styles.range}>
        PE历史最低点 <Label size={12} color={BLUE}>{`${perMin}`}</Label>
        {" | "}
        PE历史最高点 <Label size={12} color={AppColors.brandRed}>{`${perMax}`}</Label>
      </Label>
      <View
        accessible
        accessibilityRole="image"
        accessibilityLabel={`估值水平${valuationLevels[level]?.name ?? "--"}`}
        style={styles.levels}
      >
        {valuationLevels.map(({ name, color }, index) => (
          <View key={name} style={styles.level}>
            <View style={[styles.segment, index <= level && { backgroundColor: color }]} />
            <Label size={11} align="center" color={index === level ? color : AppColors.textSecondary} numberOfLines={1}>
              {name}
            </Label>
          </View>
        ))}
      </View>
    </SectionCard>
  );
}

const styles = StyleSheet.create({
  card: { padding: 16 },
  head: { flexDirection: "row", alignItems: "center", height: 20 },
  info: { width: 44, height: 28, paddingLeft: 5, justifyContent: "center" },
  range: { marginTop: 4 },
  levels: { flexDirection: "row", marginTop: 16 },
  level: { flex: 1, gap: 8 },
  segment: { height: 12, marginHorizontal: 1, backgroundColor: AppColors.pageBackground },
});

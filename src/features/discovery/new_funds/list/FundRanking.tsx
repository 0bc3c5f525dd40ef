/*
 * Draws groups of recommended funds, in the order given, under a title picture. Groups without
 * funds are dropped first, and the positions that remain decide the badges, the spacing and the
 * dividers. A row opens the fund's detail page with its code and name. If no group is left, the
 * card shows an empty text instead.
 */
import { StyleSheet, View } from "react-native";
import type { RecommendFundVO, RecommendGroupVO } from "@/api/market/newFunds";
import { formatSigned } from "@/ui_kit/format/numbers";
import { riseFallColor } from "@/ui_kit/format/riseFall";
import { pushPage } from "@/ui_kit/navigation/navigation";
import { Picture } from "@/ui_kit/pictures/Picture";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { EmptyText } from "@/ui_kit/views/EmptyViews";
import { Label } from "@/ui_kit/views/Label";
import { Touchable } from "@/ui_kit/views/Touchable";
import { TitlePicture } from "./TitlePicture";

/** Recommends the best funds by different measures. Shown while there are no new funds. */
export function FundRanking({ groups: all }: { groups: RecommendGroupVO[] }) {
  // Must come before the indexes are used. If the first of three groups is empty, the second
  // becomes group 0: it gets the "top" badges and no margin above.
  const groups = all.filter(({ recommendFunds = [] }) => recommendFunds.length > 0);
  // Just the very last row of the last group goes without a divider. The last row of an earlier
  // group keeps its own.
  return (
    <View>
      <TitlePicture name="static/images/front_no_new_develop.png" height={144} visibleHeight={125} />
      <View style={styles.card}>
        {groups.length === 0 && <EmptyText />}
        {groups.map(({ title, recommendFunds = [] }, group) => (
          <View key={title} style={group > 0 && styles.nextGroup}>
            <Label role="heading" size={15} weight="500" color={AppColors.textTitle}>
              {title}
            </Label>
            {recommendFunds.map((fund, place) => (
              <RankedFund
                key={fund.code}
                fund={fund}
                badge={`static/images/ic_discover_${group === 0 ? "top" : "hot"}_${badgeNumber(place)}.png`}
                isLast={group === groups.length - 1 && place === recommendFunds.length - 1}
              />
            ))}
          </View>
        ))}
      </View>
    </View>
  );
}

/** From the third place on, all funds have the same badge. */
function badgeNumber(place: number): 1 | 2 | 3 {
  // The place counts from zero: 0 gives badge 1, 1 gives badge 2, and 2 or 7 gives badge 3.
  return place === 0 ? 1 : place === 1 ? 2 : 3;
}

interface RankedFundProps {
  fund: RecommendFundVO;
  /**
   * The type allows six names, two kinds with three numbers each. A badge outside them fails the
   * type check instead of leaving a row without a picture.
   */
  badge: `static/images/ic_discover_${"top" | "hot"}_${1 | 2 | 3}.png`;
  isLast: boolean;
}

/**
 * The key and the badge come from the list, so the row knows nothing of its place except whether
 * it is the last.
 */
function RankedFund({ fund, badge, isLast }: RankedFundProps) {
  const { code = "", name = "", label, change, changeLabel } = fund;
  // The colour is derived from this finished text and not from `change`, so it agrees with what
  // the user reads.
  const changeText = formatSigned(change, { percent: true, plus: true });
  // `??` puts in the usual label only for a missing one, and an empty `changeLabel` stays empty.
  return (
    <Touchable
      accessibilityRole="link"
      onPress={() => pushPage("FundDetailPage", { code, name })}
      style={[styles.row, !isLast && styles.line]}
    >
      <Picture name={badge} size={36} />
      <View style={styles.change}>
        <Label size={16} lineHeight={1.375} font="DIN-Bold" color={riseFallColor(changeText)}>
          {changeText}
        </Label>
        <Label size={11} lineHeight={1.41} color={AppColors.textSecondary}>
          {changeLabel ?? "涨跌幅"}
        </Label>
      </View>
      <View style={styles.name}>
        <Label weight="700" lineHeight={1.57} color="rgba(34, 34, 34, 0.95)" numberOfLines={2}>
          {name}
        </Label>
        <Label size={11} color={AppColors.textSecondary}>
          {label}
        </Label>
      </View>
    </Touchable>
  );
}

/**
 * The least width of `change` makes the names start at the same place in each row, as long as no
 * figure is wider than 68 points.
 */
const styles = StyleSheet.create({
  card: {
    marginHorizontal: 20,
    marginBottom: 20,
    paddingHorizontal: 19,
    paddingVertical: 15,
    borderRadius: 8,
    backgroundColor: AppColors.white,
  },
  nextGroup: { marginTop: 26 },
  row: { minHeight: 70, flexDirection: "row", alignItems: "center" },
  line: { borderBottomWidth: 0.5, borderColor: AppColors.shadow },
  change: { minWidth: 68, marginLeft: 12, marginRight: 34, gap: 4 },
  name: { flex: 1, gap: 4 },
});

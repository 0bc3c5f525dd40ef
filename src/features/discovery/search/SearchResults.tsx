/*
 * Turns the found funds and managers into one scroll view. Each group is a title with its rows.
 * Groups without rows are dropped, and the others are flattened into titles and row blocks that
 * take turns, which is the layout that the sticky titles rely on.
 */
import type { ReactNode } from "react";
import { ScrollView, StyleSheet, View } from "react-native";
import type { SearchManagerItemVO, SearchProductItemVO } from "@/api/market/search";
import { ScreenFoot } from "@/ui_kit/layout/ScreenFoot";
import { pushPage } from "@/ui_kit/navigation/navigation";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";
import { Touchable } from "@/ui_kit/views/Touchable";
import { FoundFundRow } from "./FoundFundRow";
import { FoundManagerRow } from "./FoundManagerRow";
import { openFoundFund } from "./openFoundFund";

/** The most funds that are shown here. `SearchMoreResultsPage` lists more of them. */
const MOST_FUNDS = 5;

interface SearchResultsProps {
  keyword: string;
  funds: SearchProductItemVO[];
  managers: SearchManagerItemVO[];
}

/** Shows the found funds and managers, each group under a title that stays in view. */
export function SearchResults({ keyword, funds, managers }: SearchResultsProps) {
  // With 7 funds, the first group gets five fund rows and the row that leads to more. With 5
  // funds, it ends in `false`, which React doesn't draw.
  const groups: [title: string, rows: ReactNode[]][] = [
    ["基金名称", [...funds.slice(0, MOST_FUNDS).map(fundRow), funds.length > MOST_FUNDS && moreRow(keyword)]],
    ["基金经理", managers.map((manager) => managerRow(manager, keyword))],
  ];
  // `some(Boolean)` skips that `false`, so without funds the first group disappears together with
  // its title.
  const shown = groups.filter(([, rows]) => rows.some(Boolean));
  // Each group adds two children, so the titles of two groups are the children 0 and 2. Another
  // child before or between the pairs would make the wrong views stick.
  return (
    <ScrollView
      stickyHeaderIndices={shown.map((_, index) => index * 2)}
      keyboardShouldPersistTaps="handled"
      keyboardDismissMode="on-drag"
    >
      {shown.flatMap(([title, rows], index) => [
        <Label key={title} role="heading" color={AppColors.textSecondary} style={styles.title}>
          {title}
        </Label>,
        <View key={`${title} rows`} style={index < shown.length - 1 && styles.apart}>
          {rows}
        </View>,
      ])}
      <ScreenFoot />
    </ScrollView>
  );
}

function fundRow(fund: SearchProductItemVO) {
  return <FoundFundRow key={fund.code} fund={fund} offersPurchase onPress={() => openFoundFund(fund)} />;
}

function moreRow(keyword: string) {
  // The key has to differ from the fund codes, because this row is in the same array as the fund
  // rows.
  return (
    <Touchable key="more" onPress={() => pushPage("SearchMoreResultsPage", { keyword })} style={styles.more}>
      <Label size={16} color={AppColors.textSecondary}>
        查看更多
      </Label>
    </Touchable>
  );
}

function managerRow(manager: SearchManagerItemVO, keyword: string) {
  return <FoundManagerRow key={manager.managerId} manager={manager} keyword={keyword} />;
}

const styles = StyleSheet.create({
  title: { height: 50, paddingTop: 20, paddingHorizontal: 16, backgroundColor: AppColors.white },
  apart: { borderBottomWidth: 10, borderColor: AppColors.pageBackground },
  more: { height: 55, alignItems: "center", justifyContent: "center" },
});

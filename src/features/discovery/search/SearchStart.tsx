/*
 * Draws the search page as it is before a search: a grid of popular funds and, if there are any,
 * the recently visited ones with a button that clears them. Funds in `hotFunds` take precedence
 * over the loader, whose progress or failure is visible just while that list is empty. As an
 * observer, the component is drawn again when observable state that it has read changes. Taps in
 * both lists end in `openFund`, which pushes the detail page and, unlike `openFoundFund`, doesn't
 * save the fund itself.
 */
import { observer } from "mobx-react-lite";
import { StyleSheet, View } from "react-native";
import type { HotFund } from "@/core/store/preferences";
import { pushPage } from "@/ui_kit/navigation/navigation";
import { Picture } from "@/ui_kit/pictures/Picture";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";
import { LoadedContent } from "@/ui_kit/views/LoadedContent";
import { Touchable } from "@/ui_kit/views/Touchable";
import { FoundFundRow } from "./FoundFundRow";
import type { FundSearchPageState } from "./FundSearchPageState";

/** Popular and recently visited funds, shown until the user types something. */
export const SearchStart = observer(function SearchStart({ state }: { state: FundSearchPageState }) {
  const { hotFunds, hotFundsLoader, recentFunds } = state;
  // `LoadedContent` draws nothing for a loaded value, because the cells come from `hotFunds` and
  // not from the loader.
  return (
    <>
      <Label role="heading" size={16} color={AppColors.textTitle} style={styles.title}>
        热门搜索
      </Label>
      {hotFunds.length > 0 ? (
        <View style={styles.hotFunds}>
          {hotFunds.map((fund, index) => (
            <HotFundCell key={fund.code} fund={fund} place={index} />
          ))}
        </View>
      ) : (
        <LoadedContent loader={hotFundsLoader}>{() => null}</LoadedContent>
      )}
      {recentFunds.length > 0 && (
        <>
          <View style={styles.recent}>
            <Label role="heading" size={16} color={AppColors.textTitle}>
              最近访问基金
            </Label>
            <Touchable onPress={() => state.clearHistory()} style={styles.clear}>
              <Label size={12} color={AppColors.textHint}>
                清除搜索历史
              </Label>
            </Touchable>
          </View>
          {recentFunds.map((fund) => (
            <FoundFundRow key={fund.code} fund={fund} onPress={() => openFund(fund)} />
          ))}
        </>
      )}
    </>
  );
});

function openFund({ code = "", name = "" }: HotFund): void {
  pushPage("FundDetailPage", { code, name });
}

/**
 * The index is the fund's place, counted from zero. The cell uses the sixth badge again for places
 * after the sixth.
 */
const badges = [
  "static/images/no1right.png",
  "static/images/no2right.png",
  "static/images/no3right.png",
  "static/images/no4right.png",
  "static/images/no5right.png",
  "static/images/no6right.png",
] as const;

/**
 * Counted as `length` counts. A name of 11 characters becomes its first 10 and three dots, while a
 * name of 10 stays whole.
 */
const LONGEST_NAME = 10;

function HotFundCell({ fund, place }: { fund: HotFund; place: number }) {
  // The full name goes into `label`, even if the visible text is cut.
  const { name = "" } = fund;
  return (
    <Touchable accessibilityRole="link" label={name} onPress={() => openFund(fund)} style={styles.hotFund}>
      <Picture name={badges[place] ?? "static/images/no6right.png"} size={16} />
      <Label size={13} color={AppColors.textBody} numberOfLines={1} style={styles.hotName}>
        {name.length > LONGEST_NAME ? `${name.slice(0, LONGEST_NAME)}...` : name}
      </Label>
    </Touchable>
  );
}

/**
 * In a grid 300 wide, two cells of 144 and the gap of 11 take 299, so they fit side by side. Below
 * a width of 275 they would wrap to one per line. `maxWidth` keeps a single cell in the last line
 * from growing over the whole width.
 */
const styles = StyleSheet.create({
  title: { marginHorizontal: 16, marginVertical: 20 },
  hotFunds: {
    marginHorizontal: 16,
    marginBottom: 15,
    flexDirection: "row",
    flexWrap: "wrap",
    rowGap: 10,
    columnGap: 11,
  },
  hotFund: {
    width: "48%",
    flexGrow: 1,
    maxWidth: "48.5%",
    height: 35,
    paddingLeft: 3,
    flexDirection: "row",
    alignItems: "center",
    gap: 4,
    backgroundColor: "#F8F8F7",
  },
  hotName: { flex: 1 },
  recent: { paddingLeft: 16, flexDirection: "row", alignItems: "center", justifyContent: "space-between" },
  clear: { height: 44, paddingHorizontal: 16, justifyContent: "center" },
});

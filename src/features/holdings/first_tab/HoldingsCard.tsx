/*
 * Draws two tappable figures: the total value, which toggles whether amounts are shown, and the
 * latest profit, which explains itself. `HoldingsCard` chooses the background and the position,
 * and `HoldingsRow` turns the state into texts for `Figure`. Both observe the shared
 * `TrendsMainTabState`, so a new quote or a toggle redraws the row.
 */
import { observer } from "mobx-react-lite";
import { StyleSheet, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { fittingSize } from "@/ui_kit/layout/fittingSize";
import { scaled } from "@/ui_kit/layout/screen";
import type { PageHandle } from "@/ui_kit/navigation/PageHandle";
import { Picture } from "@/ui_kit/pictures/Picture";
import type { PictureName } from "@/ui_kit/pictures/pictures";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";
import { Touchable } from "@/ui_kit/views/Touchable";
import { explainProfit } from "../common/profits";
import { Banners } from "./Banners";
import type { TrendsMainTabState } from "./TrendsMainTabState";
import { TOP_BAR_HEIGHT } from "./TrendsTopBar";

/** In points, for a screen of the usual width. The height of the white edge over the bottom of the banners. */
export const HOLDINGS_FOOT = 8;

/**
 * `Figure` compares its value with this text to have a screen reader say that the amount is hidden
 * instead of reading asterisks. Masked values must therefore use this constant.
 */
const MASKED = "******";
/** Shown in place of a figure that isn't loaded yet. */
const AWAITED = "--";

/** The value and the latest profit of the user's holdings. If there are banners, they are the card's background. */
export const HoldingsCard = observer(function HoldingsCard({
  state,
  page,
}: {
  state: TrendsMainTabState;
  page: PageHandle;
}) {
  const { top } = useSafeAreaInsets();
  const { banners } = state.configured;
  const hasBanners = banners.length > 0;
  const foot = scaled(HOLDINGS_FOOT);
  // Keeps the row below the safe area and the top bar. Both layouts use it, so the row starts at
  // the same height with and without banners.
  const row = { marginTop: top + TOP_BAR_HEIGHT + 4 };
  if (!hasBanners) {
    return (
      <View style={[row, styles.alone]}>
        <HoldingsRow state={state} />
      </View>
    );
  }
  // The order matters, because later children are drawn on top: first the banners, then the row,
  // then the white edge. The edge's corner radius equals its height, which makes it look like the
  // rounded top of the content below.
  return (
    <View>
      <Banners banners={banners} isTall page={page} />
      <View style={[styles.over, row]}>
        <HoldingsRow state={state} isOverBanner />
      </View>
      <View style={[styles.foot, { height: foot, borderTopLeftRadius: foot, borderTopRightRadius: foot }]} />
    </View>
  );
});

const HoldingsRow = observer(function HoldingsRow({
  state,
  isOverBanner = false,
}: {
  state: TrendsMainTabState;
  isOverBanner?: boolean;
}) {
  const { quote, showAssets } = state;
  // Hiding takes precedence over loading. If amounts are hidden, the result is `******` even
  // without a quote. If they are shown, it is `--` until there is a quote, and `0.00` if the quote
  // lacks the figure.
  const shown = (figure?: string) => (!showAssets ? MASKED : quote ? (figure ?? "0.00") : AWAITED);
  return (
    <View style={[styles.row, { height: scaled(80) }, isOverBanner && styles.pane]}>
      {!isOverBanner && <Picture name="static/images/user_quotation_bg.png" behind="stretch" />}
      <Figure
        label="持仓总资产"
        value={shown(quote?.holdingAmount)}
        icon={showAssets ? "static/images/ic_show_value.png" : "static/images/ic_hidden_value.png"}
        share={4}
        onPress={state.toggleShowAssets}
      />
      <Figure
        label={quote ? `最新收益(${quote.profitDate ?? "0.00"})` : "最新收益"}
        value={shown(quote?.profitValue)}
        icon="static/images/ic_info.png"
        share={3}
        onPress={() => explainProfit("latestProfit")}
      />
    </View>
  );
});

/** The number of characters that fit into a figure with the `share` 1. */
const CHARACTERS = 4.2;

interface FigureProps {
  label: string;
  value: string;
  icon: PictureName;
  /** The figure's width, relative to the other figure. */
  share: number;
  onPress: () => void;
}

/**
 * The size of the value depends on its length, so that long amounts stay on one line. The room
 * grows with the share: 4.2 * 4 = 16.8 characters for the total value and 4.2 * 3 = 12.6 for the
 * profit.
 */
function Figure({ label, value, icon, share, onPress }: FigureProps) {
  return (
    <Touchable
      label={`${label} ${value === MASKED ? "已隐藏" : value}`}
      onPress={onPress}
      style={[styles.figure, { flex: share }]}
    >
      <View style={styles.label}>
        <Label size={fittingSize(13)} color={AppColors.white} numberOfLines={1}>
          {label}
        </Label>
        <Picture name={icon} size={18} color={AppColors.white} />
      </View>
      <Label
        size={fittingSize(20, value, CHARACTERS * share)}
        font="DIN-Bold"
        color={AppColors.white}
        numberOfLines={1}
      >
        {value}
      </Label>
    </Touchable>
  );
}

/**
 * `pane` is applied after `row`, so its radius of 8 replaces the 10 when the row lies over a
 * banner.
 */
const styles = StyleSheet.create({
  alone: { marginHorizontal: 16, marginBottom: 12 },
  over: { position: "absolute", left: 16, right: 16 },
  foot: { position: "absolute", left: 0, right: 0, bottom: 0, backgroundColor: AppColors.white },
  row: { flexDirection: "row", paddingHorizontal: 20, overflow: "hidden", borderRadius: 10 },
  pane: {
    borderWidth: 0.5,
    borderColor: "rgba(255, 255, 255, 0.3)",
    borderRadius: 8,
    backgroundColor: "rgba(255, 255, 255, 0.08)",
  },
  figure: { justifyContent: "center", gap: 5 },
  label: { flexDirection: "row", alignItems: "center", gap: 2 },
});

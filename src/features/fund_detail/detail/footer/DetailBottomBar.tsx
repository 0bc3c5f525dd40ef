/*
 * Lays out the bar at the bottom of a fund's page. The watch button needs only the fund and is
 * there from the start; the other buttons depend on the fund's record and appear when it has
 * loaded. That record decides which of them exist and whether buying and selling look possible,
 * while the presses are handled by the functions for trades and the watch list. Only the watch
 * button observes a store; the rest follows the props.
 */
import { observer } from "mobx-react-lite";
import { StyleSheet, View } from "react-native";
import type { FundDetailVO } from "@/api/market/fundDetail";
import { isBuyable, isSellable } from "@/api/market/tradeFlags";
import { watchListStore } from "@/api/watch_list";
import { addresses } from "@/core/config/addresses";
import { scaled } from "@/ui_kit/layout/screen";
import { Picture } from "@/ui_kit/pictures/Picture";
import type { PictureName } from "@/ui_kit/pictures/pictures";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { GradientButton } from "@/ui_kit/views/GradientButton";
import { Label } from "@/ui_kit/views/Label";
import { Touchable } from "@/ui_kit/views/Touchable";
import { openWebPage } from "@/web/webPages";
import type { FundShown } from "../FundShown";
import { buy, flagsOf, sell, startPlan } from "./trades";
import { toggleWatchList } from "./watchList";

interface DetailBottomBarProps {
  fund: FundShown;
  /** The fund's record. Until it is loaded, only the button for the watch list is shown. */
  detail: FundDetailVO | undefined;
}

/** The buttons to watch, discuss and trade a fund. */
export function DetailBottomBar({ fund, detail }: DetailBottomBarProps) {
  return (
    <View style={styles.bar}>
      <WatchItem fund={fund} />
      {detail && <Actions fund={fund} detail={detail} />}
    </View>
  );
}

const WatchItem = observer(function WatchItem({ fund }: { fund: FundShown }) {
  // Reading the store inside an observer keeps the icon, text and colour in step with the watch
  // list, wherever the fund is added or removed.
  const isWatched = watchListStore.contains(fund.code);
  return (
    <BarItem
      icon={isWatched ? "static/images/ic_delete_watch.png" : "static/images/ic_add_watch.png"}
      text={isWatched ? "取消自选" : "加自选"}
      color={isWatched ? AppColors.brandRed : AppColors.textSecondary}
      onPress={() => toggleWatchList(fund)}
    />
  );
});

function Actions({ fund, detail }: { fund: FundShown; detail: FundDetailVO }) {
  // Board numbers start at 0, so -1 stands for a fund without a forum and hides the button. A
  // check for truthiness would also hide board 0.
  const { boardId = -1, hasUpdated } = detail.forumInfo ?? {};
  // Without holding data the amount counts as 0, and the button to convert or sell is left out
  // entirely. With 100 shares it is shown, but pale if the flags forbid selling.
  const { directHoldingAmount = 0 } = detail.holdingData ?? {};
  const flags = flagsOf(detail);
  // Decides the text of the buy button and whether it is enabled, and is checked once more in its
  // press handler, so buy isn't called for a fund that can't be bought.
  const canBuy = isBuyable(flags);
  return (
    <>
      <Divider />
      {boardId >= 0 && (
        <BarItem
          icon="static/images/ic_messages.png"
          text="讨论区"
          hasNews={hasUpdated}
          onPress={() => openWebPage(`${addresses.communitySite}discussionDetail?id=${boardId}`)}
        />
      )}
      {directHoldingAmount > 0 && (
        <>
          {boardId >= 0 && <Divider />}
          <TextItem
            text="转换/卖出"
            isPale={!isSellable(flags, directHoldingAmount)}
            onPress={() => sell(fund, detail)}
          />
        </>
      )}
      {flags.investPlanable && (
        <>
          <Divider />
          <TextItem text="定投" onPress={() => startPlan(fund, detail)} />
        </>
      )}
      <GradientButton
        text={canBuy ? "买入" : "暂停买入"}
        enabled={canBuy}
        onPress={() => canBuy && buy(fund, detail)}
        height={40}
        style={styles.buy}
      />
    </>
  );
}

interface BarItemProps {
  icon: PictureName;
  text: string;
  color?: string;
  /** Whether the icon has a red dot. */
  hasNews?: boolean;
  onPress: () => void;
}

/**
 * The red dot can't be heard, so the label for screen readers says it in words: 讨论区 becomes
 * 讨论区，有新内容.
 */
function BarItem({ icon, text, color = AppColors.textSecondary, hasNews, onPress }: BarItemProps) {
  return (
    <Touchable label={hasNews ? `${text}，有新内容` : text} onPress={onPress} style={[styles.item, sidesOfItem()]}>
      <View>
        <Picture name={icon} size={20} color={color} />
        {hasNews && <View style={styles.dot} />}
      </View>
      <Label size={10} color={color}>
        {text}
      </Label>
    </Touchable>
  );
}

/**
 * A pale item still reacts to a press. That is intended for selling, where sell answers with a
 * message that the fund isn't open for it.
 */
function TextItem({ text, isPale = false, onPress }: { text: string; isPale?: boolean; onPress: () => void }) {
  return (
    <Touchable onPress={onPress} style={[styles.item, sidesOfItem()]}>
      <Label size={scaled(16)} color={isPale ? "rgba(25, 25, 25, 0.3)" : AppColors.textPrimary}>
        {text}
      </Label>
    </Touchable>
  );
}

/**
 * A function rather than a constant, so that the sizes are scaled at each render and not once when
 * the module loads.
 */
const sidesOfItem = () => ({ minWidth: scaled(56), paddingHorizontal: scaled(8) });

function Divider() {
  return <View style={styles.divider} />;
}

/**
 * The buy button has the only flex in the bar and takes the width that the other items leave, so
 * it shrinks as more of them are shown.
 */
const styles = StyleSheet.create({
  bar: { height: 60, flexDirection: "row", alignItems: "center", paddingLeft: 4 },
  item: { height: 60, alignItems: "center", justifyContent: "center", gap: 4 },
  dot: {
    position: "absolute",
    top: 0,
    right: -2,
    width: 6,
    height: 6,
    borderRadius: 3,
    backgroundColor: AppColors.brandRed,
  },
  divider: { width: 1, height: 16, backgroundColor: "rgba(151, 151, 151, 0.2)" },
  buy: { flex: 1, marginLeft: 8, marginRight: 16 },
});

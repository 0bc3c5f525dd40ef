/*
 * Shows the recommended funds in a pager, with a tab for each fund if there are several. The card
 * owns the selected index, which the tabs and the pager both read and change, so they stay in
 * step. It also owns one `AdSlotYields`, which loads the figures for the whole list, and each page
 * picks its own figure from it.
 */
import { observer } from "mobx-react-lite";
import { useEffect, useState } from "react";
import { StyleSheet, View } from "react-native";
import type { AdSlotItemVO } from "@/api/user/configuration";
import { phoneWidth, scaled } from "@/ui_kit/layout/screen";
import { pushPage } from "@/ui_kit/navigation/navigation";
import { usePageState } from "@/ui_kit/navigation/usePageState";
import { RemoteImage } from "@/ui_kit/pictures/RemoteImage";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { GradientButton } from "@/ui_kit/views/GradientButton";
import { Label } from "@/ui_kit/views/Label";
import { Pager } from "@/ui_kit/views/Pager";
import { TabBar } from "@/ui_kit/views/TabBar";
import { AdSlotYields, changeColor, formatChange } from "./AdSlotYields";

const PAGE = 228;
const TABS = 46;

/**
 * Has to use the same condition as the tab bar in `AdSlotCard`. One fund gives scaled(228), two or
 * more give scaled(228 + 46) = scaled(274), so the pager keeps the same height in both cases.
 */
function adSlotHeight(items: AdSlotItemVO[]): number {
  return scaled(items.length > 1 ? PAGE + TABS : PAGE);
}

/** Funds that the fund house recommends, each on a page of its own. */
export function AdSlotCard({ items }: { items: AdSlotItemVO[] }) {
  const [turned, setIndex] = useState(0);
  const yields = usePageState(() => new AdSlotYields());
  // Loads again whenever `items` is a different array, even one with equal contents. `void` drops
  // the promise, because an effect may return only a clean-up function.
  useEffect(() => void yields.load(items), [items, yields]);
  // The list can shrink after the user has turned the pages. With `turned` 2 and two funds left,
  // min(2, 1) selects the last one.
  const index = Math.min(turned, items.length - 1);
  return (
    <View style={[styles.card, { height: adSlotHeight(items) }]}>
      {items.length > 1 && (
        <TabBar
          titles={items.map(({ title }) => title)}
          selected={index}
          onSelect={setIndex}
          height={scaled(TABS)}
          style={styles.tabs}
        />
      )}
      <Pager
        count={items.length}
        index={index}
        onIndexChange={setIndex}
        renderPage={(at) => items[at] && <AdSlotPage item={items[at]} yields={yields} />}
        style={styles.pages}
      />
    </View>
  );
}

/**
 * An observer of its own, so that arriving figures redraw the pages although `AdSlotCard` doesn't
 * observe them. Until then `changeOf` falls back to the figure in the item itself.
 */
const AdSlotPage = observer(function AdSlotPage({ item, yields }: { item: AdSlotItemVO; yields: AdSlotYields }) {
  const change = yields.changeOf(item);
  const { fundCode, fundName, bgImgUrl, changeName, changeType, btnStr } = item;
  const open = () => pushPage("FundDetailPage", { code: fundCode, name: fundName });
  return (
    <View style={[styles.page, { maxWidth: phoneWidth() - 32, paddingHorizontal: scaled(16) }]}>
      <View accessible role="img" aria-label={fundName}>
        <RemoteImage address={bgImgUrl} fit="contain" style={{ marginTop: scaled(13), height: scaled(135) }} />
      </View>
      {changeName && changeType ? (
        <View style={[styles.change, { left: 16 + scaled(16), bottom: scaled(84) }]}>
          <Label size={20} font="DIN-Bold" color={changeColor(change)}>
            {formatChange(changeType, change)}
          </Label>
          <Label size={12} color={AppColors.textBody}>
            {changeName}
          </Label>
        </View>
      ) : null}
      <GradientButton
        enabled
        text={btnStr}
        radius={22}
        onPress={open}
        style={[styles.button, { left: scaled(16), right: scaled(16) }]}
      />
    </View>
  );
});

const styles = StyleSheet.create({
  card: { marginHorizontal: 16, marginTop: 16, overflow: "hidden", borderRadius: 8, backgroundColor: AppColors.white },
  tabs: { paddingHorizontal: 1 },
  pages: { flex: 1 },
  /** Centred and at most as wide as a phone (`maxWidth` above), so that the texts keep their places on the picture. */
  page: { flex: 1, alignSelf: "center", width: "100%" },
  change: { position: "absolute" },
  button: { position: "absolute", bottom: 16 },
});

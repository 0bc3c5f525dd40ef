/*
 * Opens a popup with three actions, anchored to the row that was pressed. The popup layer passes a
 * `close` function to the callback that draws the menu, and each item's handler closes the popup
 * before it acts. Removing and moving go to the state of the watch list page, while editing pushes
 * a page of its own.
 */
import type { RefObject } from "react";
import { StyleSheet, View } from "react-native";
import { Analytics } from "@/core/Analytics";
import { pushPage } from "@/ui_kit/navigation/navigation";
import { Picture } from "@/ui_kit/pictures/Picture";
import type { PictureName } from "@/ui_kit/pictures/pictures";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { showAnchoredPopup } from "@/ui_kit/views/AnchoredPopupLayer";
import { Label } from "@/ui_kit/views/Label";
import { Touchable } from "@/ui_kit/views/Touchable";
import type { WatchedFund, WatchListPageState } from "./WatchListPageState";

/** Shows a menu above a fund's row, to remove the fund, move it to the top or edit the list. */
export function showWatchRowMenu(row: RefObject<View | null>, fund: WatchedFund, state: WatchListPageState): void {
  // Takes no fund, because the pushed page edits the whole list.
  const edit = () => {
    pushPage("WatchListEditPage");
    Analytics.onEvent("WatchListEditClick");
  };
  showAnchoredPopup(row, (close) => {
    // Returns a handler instead of running the action: `closing(edit)` is evaluated while the menu
    // is drawn, but `edit` runs on a tap. Since `close` is called first, it has run even if the
    // action throws.
    const closing = (action: () => void) => () => {
      close();
      action();
    };
    return (
      <View style={styles.menu}>
        <Picture name="static/images/bg_watch_list_pop.png" behind="stretch" />
        <MenuItem
          icon="static/images/ic_pop_delete_watch.png"
          text="删除"
          onPress={closing(() => state.remove(fund))}
        />
        <MenuItem icon="static/images/ic_pop_top.png" text="置顶" onPress={closing(() => state.moveToTop(fund))} />
        <MenuItem icon="static/images/ic_pop_edit.png" text="编辑" onPress={closing(edit)} />
      </View>
    );
  });
}

function MenuItem({ icon, text, onPress }: { icon: PictureName; text: string; onPress: () => void }) {
  return (
    <Touchable onPress={onPress} style={styles.item}>
      <Picture name={icon} size={16} />
      <Label size={11} color={AppColors.textSecondary}>
        {text}
      </Label>
    </Touchable>
  );
}

/**
 * The items share the width that the padding leaves: 166 - 2 * 8 = 150, or 50 for each of the
 * three.
 */
const styles = StyleSheet.create({
  menu: { width: 166, height: 62, paddingHorizontal: 8, paddingBottom: 8, flexDirection: "row" },
  item: { flex: 1, alignItems: "center", justifyContent: "center", gap: 4 },
});

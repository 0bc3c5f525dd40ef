/*
 * Draws one row of the list that is being edited, with an area that ticks the fund, a button that
 * moves it to the top and a handle for dragging. The row keeps no state: it asks the page state
 * whether it is ticked and sends taps back there. As an observer, it is redrawn when the
 * observable state behind that answer changes.
 */
import { observer } from "mobx-react-lite";
import { StyleSheet, View } from "react-native";
import type { WatchListItem } from "@/core/store/recordAdapters";
import { fittingSize } from "@/ui_kit/layout/fittingSize";
import { DragHandle } from "@/ui_kit/lists/ReorderableList";
import { Picture } from "@/ui_kit/pictures/Picture";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";
import { Touchable } from "@/ui_kit/views/Touchable";
import type { WatchListEditPageState } from "./WatchListEditPageState";

/**
 * The edit page uses this width for its headings too, so that they stay above the buttons.
 */
export const ACTION_WIDTH = 60;

interface EditedRowProps {
  row: WatchListItem;
  state: WatchListEditPageState;
}

export const EditedRow = observer(function EditedRow({ row, state }: EditedRowProps) {
  // The dashes replace a name that is `undefined`, but not an empty one.
  const { name = "--", code } = row;
  const isTicked = state.isTicked(row);
  // A name of 12 characters still gets `fittingSize(15)`, while one of 13 gets size 13. Either may
  // take two lines.
  return (
    <View style={styles.row}>
      <Touchable
        accessibilityRole="checkbox"
        aria-checked={isTicked}
        onPress={() => state.toggle(row)}
        style={styles.fund}
      >
        <Picture
          name={isTicked ? "static/images/ic_watch_edit_check.png" : "static/images/ic_watch_edit_no_check.png"}
          size={20}
        />
        <View style={styles.texts}>
          <Label size={name.length < 13 ? fittingSize(15) : 13} numberOfLines={2}>
            {name}
          </Label>
          <Label size={12} font="DIN-Regular" color={AppColors.textHint}>
            {code}
          </Label>
        </View>
      </Touchable>
      <Touchable label="置顶" onPress={() => state.moveToTop(row)} style={styles.action}>
        <Picture name="static/images/ic_watch_edit_top.png" size={20} />
      </Touchable>
      <DragHandle style={styles.action}>
        <Picture name="static/images/ic_watch_edit_drag.png" size={20} />
      </DragHandle>
    </View>
  );
});

/**
 * The ticking area gets what the two actions and the right padding leave. In a row 375 wide, that
 * is 375 - 20 - 2 * 60 = 235.
 */
const styles = StyleSheet.create({
  row: { flex: 1, flexDirection: "row", paddingRight: 20, borderBottomWidth: 0.5, borderColor: AppColors.shadow },
  fund: { flex: 1, flexDirection: "row", alignItems: "center", gap: 10, paddingLeft: 20 },
  texts: { flex: 1, gap: 2 },
  action: { width: ACTION_WIDTH, alignItems: "center", justifyContent: "center" },
});

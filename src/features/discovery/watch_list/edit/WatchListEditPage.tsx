/*
 * Lays out the page for editing the watch list: headings, a list whose rows can be dragged, and a
 * bar for deleting ticked funds. The page, its rows and the bar share one
 * `WatchListEditPageState`, and each tap or drag becomes a call on it. Nothing is kept in the
 * components, so a change made in a row, such as a tick, reaches the bar through the state.
 */
import { observer } from "mobx-react-lite";
import { useCallback } from "react";
import { StyleSheet, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import type { WatchListItem } from "@/core/store/recordAdapters";
import { ReorderableList } from "@/ui_kit/lists/ReorderableList";
import type { PageProps } from "@/ui_kit/navigation/pages";
import { usePageState } from "@/ui_kit/navigation/usePageState";
import { Picture } from "@/ui_kit/pictures/Picture";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { AppBar } from "@/ui_kit/views/AppBar";
import { Label } from "@/ui_kit/views/Label";
import { Touchable } from "@/ui_kit/views/Touchable";
import { ACTION_WIDTH, EditedRow } from "./EditedRow";
import { WatchListEditPageState } from "./WatchListEditPageState";

/** Lets the user reorder the watch list and delete funds from it. */
export const WatchListEditPage = observer(function WatchListEditPage({ page }: PageProps<"WatchListEditPage">) {
  const state = usePageState(() => new WatchListEditPageState(page));
  // The function stays the same while the state does. Rows still show new ticks, because each
  // `EditedRow` observes the state itself.
  const renderRow = useCallback((row: WatchListItem) => <EditedRow row={row} state={state} />, [state]);
  // Handed to the app bar as its action. What happens to the edited list at this point is up to
  // `finish`.
  const done = (
    <Touchable onPress={() => state.finish()} hitSlop={12}>
      <Label size={16}>完成</Label>
    </Touchable>
  );
  // The headings stand in the order of a row's parts: name, move to the top, drag. A change to the
  // order in `EditedRow` has to be repeated here. The list identifies rows by fund code, so two
  // rows without a code would share the empty key.
  return (
    <View style={styles.page}>
      <AppBar title="编辑自选" titleColor={AppColors.textPrimary} actions={done} />
      <View style={styles.header}>
        <Heading text="名称" isWide />
        <Heading text="置顶" />
        <Heading text="拖动" />
      </View>
      <View style={styles.list}>
        <ReorderableList
          rows={state.rows}
          keyOf={({ code = "" }) => code}
          rowHeight={60}
          renderRow={renderRow}
          onMove={(from, to) => state.move(from, to)}
        />
      </View>
      <DeleteBar state={state} />
    </View>
  );
});

/**
 * The wide heading takes the space that the narrow ones leave, as the fund's name does in a row.
 * The narrow ones have the width of the row's actions.
 */
function Heading({ text, isWide = false }: { text: string; isWide?: boolean }) {
  return (
    <Label size={12} align={isWide ? "left" : "center"} color="#909090" style={isWide ? styles.name : styles.action}>
      {text}
    </Label>
  );
}

/**
 * An observer of its own, so the tick count is read and followed here and not in the page.
 */
const DeleteBar = observer(function DeleteBar({ state }: { state: WatchListEditPageState }) {
  // The inset is added below the controls, so that they stay clear of the system's area at the
  // bottom of the screen.
  const { bottom } = useSafeAreaInsets();
  const { tickedCount, isAllTicked } = state;
  // With nothing ticked, the button is disabled, faded and without a number. With three funds
  // ticked, it reads 删除(3).
  const isIdle = tickedCount === 0;
  return (
    <View style={[styles.bar, { paddingBottom: bottom }]}>
      <Touchable
        accessibilityRole="checkbox"
        aria-checked={isAllTicked}
        onPress={() => state.toggleAll()}
        style={styles.all}
      >
        <Picture
          name={isAllTicked ? "static/images/ic_ta_account_check.png" : "static/images/ic_ta_account_no_check.png"}
          size={20}
        />
        <Label size={15} color={AppColors.textSecondary}>
          全选
        </Label>
      </Touchable>
      <Touchable disabled={isIdle} onPress={() => state.deleteTicked()} style={[styles.delete, isIdle && styles.idle]}>
        <Label size={16} weight="500" color={AppColors.white}>
          {isIdle ? "删除" : `删除(${tickedCount})`}
        </Label>
      </Touchable>
    </View>
  );
});

/**
 * The bar has a minimum height so that it can grow by the bottom inset: with an inset of 34, the
 * 62 of its tallest child make it 96 high. A fixed height would squeeze the controls instead.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: AppColors.white },
  header: {
    height: 36,
    flexDirection: "row",
    alignItems: "center",
    paddingRight: 20,
    borderBottomWidth: 0.5,
    borderColor: AppColors.shadow,
  },
  name: { flex: 1, marginLeft: 54 },
  action: { width: ACTION_WIDTH },
  list: { flex: 1 },
  bar: {
    minHeight: 62,
    flexDirection: "row",
    alignItems: "center",
    justifyContent: "space-between",
    paddingRight: 16,
    backgroundColor: AppColors.white,
    boxShadow: "0 -1px 4px rgba(0, 0, 0, 0.1)",
  },
  all: { height: 62, paddingHorizontal: 20, flexDirection: "row", alignItems: "center", gap: 8 },
  delete: {
    width: 136,
    height: 42,
    borderRadius: 21,
    alignItems: "center",
    justifyContent: "center",
    backgroundColor: AppColors.brandRed,
  },
  idle: { opacity: 0.3 },
});

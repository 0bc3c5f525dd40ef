import { observer } from "mobx-react-lite";
import { StyleSheet, View } from "react-native";
import { bottomSheet } from "../dialog/bottomSheet";
import type { DialogBuilder } from "../dialog/DialogBuilder";
import { AppColors } from "../theme/AppColors";
import { gradient } from "../theme/gradient";
import { Label } from "../views/Label";
import { Touchable } from "../views/Touchable";
import { Wheel } from "./Wheel";
import { type WheelColumns, WheelSelection } from "./WheelSelection";

interface WheelPickerOptions extends WheelColumns {
  title: string;
  confirmText?: string;
  /** Called with the selected row of each column. If it returns false, the picker stays open. */
  onConfirm: (chosen: number[]) => unknown;
}

/** Shows wheels side by side on a bottom sheet. Nothing changes until the user confirms the selection. */
export function showWheelPicker({
  title,
  confirmText = "确定",
  onConfirm,
  ...columns
}: WheelPickerOptions): DialogBuilder {
  const selection = new WheelSelection(columns);
  const dialog = bottomSheet();
  dialog.slideIn = true;
  const confirm = () => {
    if (!dialog.isShowing) return;
    selection.settle();
    if (onConfirm(selection.chosen) !== false) dialog.dismiss();
  };
  dialog.add(
    <View style={styles.header}>
      {/* The title comes first, because screen readers begin with the first text. */}
      <View style={styles.title}>
        <Label role="heading" size={16} weight="500">
          {title}
        </Label>
      </View>
      <HeaderButton text="取消" color={AppColors.textBody} onPress={() => dialog.dismiss()} />
      <HeaderButton text={confirmText} color={AppColors.brandRed} onPress={confirm} />
    </View>,
  );
  dialog.add(<Wheels title={title} selection={selection} />);
  return dialog.show();
}

const Wheels = observer(function Wheels({ title, selection }: { title: string; selection: WheelSelection }) {
  return (
    <View style={styles.wheels}>
      <View style={styles.band} />
      {selection.columns.map((rows, column) => (
        <Wheel
          // biome-ignore lint/suspicious/noArrayIndexKey: columns are identified by their index
          key={column}
          label={`${title} ${column + 1}`}
          rows={rows}
          chosen={selection.chosen[column] ?? 0}
          onPass={(row) => selection.pass(column, row)}
          onChoose={(row) => selection.choose(column, row)}
        />
      ))}
      <View style={[styles.fade, styles.fadeAbove]} />
      <View style={[styles.fade, styles.fadeBelow]} />
    </View>
  );
});

function HeaderButton({ text, color, onPress }: { text: string; color: string; onPress: () => void }) {
  return (
    <Touchable onPress={onPress} style={styles.headerButton}>
      <Label size={16} color={color}>
        {text}
      </Label>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  header: {
    alignSelf: "stretch",
    height: 52,
    flexDirection: "row",
    alignItems: "center",
    justifyContent: "space-between",
  },
  title: { ...StyleSheet.absoluteFill, alignItems: "center", justifyContent: "center", pointerEvents: "none" },
  headerButton: { height: 52, paddingHorizontal: 20, justifyContent: "center" },
  wheels: { alignSelf: "stretch", flexDirection: "row", paddingHorizontal: 12, marginTop: 8, marginBottom: 34 },
  band: {
    position: "absolute",
    left: 12,
    right: 12,
    top: 80,
    height: 40,
    borderRadius: 8,
    backgroundColor: AppColors.pageBackground,
  },
  fade: { position: "absolute", left: 0, right: 0, height: 80, pointerEvents: "none" },
  fadeAbove: { top: 0, ...gradient("linear-gradient(to bottom, #FFFFFFE6, #FFFFFF80)") },
  fadeBelow: { bottom: 0, ...gradient("linear-gradient(to top, #FFFFFFE6, #FFFFFF80)") },
});

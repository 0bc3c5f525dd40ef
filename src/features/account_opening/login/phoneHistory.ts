/*
 * Turns the numbers of earlier logins into list rows and shows them as a drop-down under an input.
 * The dialog is returned before it is visible, since it can be placed only after the row is
 * measured.
 */
import { Dimensions, type View, type ViewStyle } from "react-native";
import { ListDialogBuilder, type ListDialogItem, ROW_HEIGHT } from "@/ui_kit/dialog/ListDialogBuilder";
import type { InputField } from "@/ui_kit/forms/InputField";
import { screenIn } from "@/ui_kit/layout/screen";
import { AppColors } from "@/ui_kit/theme/AppColors";

const MOST_HEIGHT = 200;

/** Returns the rows of the drop-down list with the numbers of earlier logins. */
export function phoneHistoryItems(mobiles: Iterable<string>): ListDialogItem[] {
  return Array.from(mobiles, (text) => ({
    text,
    padding: { left: 16, right: 16 },
    color: AppColors.textBody,
    size: 15,
    font: "DIN-Regular",
  }));
}

/** Lists the numbers of earlier logins right below `row`. A tap puts one into `field`. */
export function showPhoneHistoryPopup(items: ListDialogItem[], field: InputField, row: View): ListDialogBuilder {
  const dialog = new ListDialogBuilder();
  dialog.width = "fill";
  dialog.height = Math.min(MOST_HEIGHT, items.length * ROW_HEIGHT);
  dialog.gravity = "top";
  dialog.barrierColor = "transparent";
  dialog.decoration = dropDown;
  // An index without a row would empty the field.
  dialog.addItems(items, (index) => field.setText(items[index]?.text ?? ""));
  row.measureInWindow((_x, y, _width, height) => {
    const window = Dimensions.get("window");
    // The app's area is centred in the window, so half of the difference lies above it. With
    // heights of 800 and 700, `appTop` is 50, and a row ending at 250 gives a top margin of 200.
    const appTop = (window.height - screenIn(window).height) / 2;
    dialog.margin = { left: 25, right: 25, top: y + height - appTop };
    dialog.show();
  });
  return dialog;
}

const dropDown: ViewStyle = {
  backgroundColor: AppColors.white,
  borderWidth: 0.5,
  borderColor: AppColors.shadow,
  borderBottomLeftRadius: 8,
  borderBottomRightRadius: 8,
  boxShadow: "0 8px 16px rgba(0, 0, 0, 0.08)",
};

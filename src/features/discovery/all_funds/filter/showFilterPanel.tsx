import { DialogBuilder } from "@/ui_kit/dialog/DialogBuilder";
import type { FilterSelection } from "./filterOptions";
import { TotalFundsFilterPanel } from "./TotalFundsFilterPanel";

/** Calls `onConfirm` when the user taps 查看基金. Closing the panel in any other way changes nothing. */
export function showFilterPanel(selection: FilterSelection, onConfirm: (selection: FilterSelection) => void): void {
  const dialog = new DialogBuilder();
  dialog.width = "fill";
  dialog.gravity = "bottom";
  dialog.slideIn = true;
  dialog.backgroundColor = "transparent";
  const confirm = (chosen: FilterSelection) => dialog.closeThen(() => onConfirm(chosen));
  dialog.add(<TotalFundsFilterPanel selection={selection} onConfirm={confirm} onClose={() => dialog.dismiss()} />);
  dialog.show();
}

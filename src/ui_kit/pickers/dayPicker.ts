import type { DialogBuilder } from "../dialog/DialogBuilder";
import { Calendar } from "./Calendar";
import { showWheelPicker } from "./wheelPicker";

interface DayPickerOptions {
  title: string;
  initial: Date;
  first: Date;
  last: Date;
  /** Called with the start of the chosen day. If it returns false, the picker stays open. */
  onConfirm: (day: Date) => unknown;
}

/** Lets the user choose a day from `first` to `last`, both included. */
export function showDayPicker({ title, initial, first, last, onConfirm }: DayPickerOptions): DialogBuilder {
  const calendar = new Calendar(first, last);
  return showWheelPicker({
    title,
    keepsRows: true,
    initial: calendar.rowsOf(initial),
    columns: (rows) => calendar.columns(rows),
    onConfirm: (rows) => onConfirm(calendar.dayAt(rows)),
  });
}

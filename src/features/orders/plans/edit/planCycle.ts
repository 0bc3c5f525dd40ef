import { type AipDetailVO, InvestCycle } from "@/api/trade/plans";
import { isoDay, parseDateTime } from "@/core/time";
import { showWheelPicker } from "@/ui_kit/pickers/wheelPicker";

/** How often a plan debits, as one of `InvestCycle`, and on which day of the month or the week, from 1 on. */
export interface Cycle {
  kind: number;
  day: number;
}

const weekdays = ["周一", "周二", "周三", "周四", "周五"];

/** By `InvestCycle`. */
const kinds = [
  { name: "每月", days: Array.from({ length: 31 }, (_, index) => `${index + 1}日`) },
  { name: "每周", days: weekdays },
  { name: "每两周", days: weekdays },
];

/** The days that every month has are offered; plans that were made elsewhere may have a later one. */
const OFFERED_DAYS = 28;

function daysOf(kind: number | undefined): string[] {
  return kinds[kind ?? -1]?.days ?? [];
}

/** "每月/5日" */
export function cycleText({ kind, day }: Cycle): string {
  return `${kinds[kind]?.name}/${daysOf(kind)[day - 1]}`;
}

/** The day as the back-end takes it. */
export function cycleValue({ day }: Cycle): string {
  return String(day).padStart(2, "0");
}

export function cycleOf({ investCycle: kind, investCycleValue }: AipDetailVO): Cycle | undefined {
  const day = Number(investCycleValue);
  return kind !== undefined && daysOf(kind)[day - 1] ? { kind, day } : undefined;
}

/** Every week on the weekday of a date, unless that is closed. */
export function weeklyFrom(date = ""): Cycle | undefined {
  const moment = parseDateTime(date);
  const day = moment ? new Date(isoDay(moment)).getUTCDay() : 0;
  return weekdays[day - 1] ? { kind: InvestCycle.weekly, day } : undefined;
}

export function showAipCyclePicker(onChosen: (cycle: Cycle) => void): void {
  showWheelPicker({
    title: "定投周期",
    confirmText: "确认",
    columns: ([kind = 0]) => [kinds.map(({ name }) => name), daysOf(kind).slice(0, OFFERED_DAYS)],
    onConfirm: ([kind = 0, dayRow = 0]) => onChosen({ kind, day: dayRow + 1 }),
  });
}

import { type AipDetailVO, InvestCycle } from "@/api/trade/plans";
import { isoDay, parseDateTime } from "@/core/time";
import { showWheelPicker } from "@/ui_kit/pickers/wheelPicker";

/** How often and when a plan invests. `kind` is an `InvestCycle`. `day` is the day of the month or week, from 1. */
export interface Cycle {
  kind: number;
  day: number;
}

const weekdays = ["周一", "周二", "周三", "周四", "周五"];

/** The names and days of the cycles, in the order of `InvestCycle`. */
const kinds = [
  { name: "每月", days: Array.from({ length: 31 }, (_, index) => `${index + 1}日`) },
  { name: "每周", days: weekdays },
  { name: "每两周", days: weekdays },
];

/** The user can only choose a day that every month has. A plan that wasn't made in the app may have a later one. */
const OFFERED_DAYS = 28;

function daysOf(kind: number | undefined): string[] {
  return kinds[kind ?? -1]?.days ?? [];
}

/** Returns a text such as "每月/5日". */
export function cycleText({ kind, day }: Cycle): string {
  return `${kinds[kind]?.name}/${daysOf(kind)[day - 1]}`;
}

/** Returns the day in two digits, as the back-end expects it. */
export function cycleValue({ day }: Cycle): string {
  return String(day).padStart(2, "0");
}

export function cycleOf({ investCycle: kind, investCycleValue }: AipDetailVO): Cycle | undefined {
  const day = Number(investCycleValue);
  return kind !== undefined && daysOf(kind)[day - 1] ? { kind, day } : undefined;
}

/** Returns a weekly cycle on the weekday of `date`. `undefined` for a Saturday, a Sunday or an unreadable date. */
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

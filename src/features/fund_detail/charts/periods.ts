import type { ChartPeriod } from "@/api/trade/profits";
import type { ChartPoint } from "./ChartPoint";

const DAY = 86_400_000;

interface Period {
  label: string;
  type: ChartPeriod;
  /** The smallest number of days in the period. */
  days: number;
}

const WHOLE: Period = { label: "成立以来", type: "whole", days: 0 };

/** The periods of a chart. Other files refer to a period by its index in this list. */
export const chartPeriods: Period[] = [
  { label: "近三月", type: "3m", days: 89 },
  { label: "近半年", type: "6m", days: 181 },
  { label: "近一年", type: "1y", days: 365 },
  { label: "近三年", type: "3y", days: 1_095 },
  WHOLE,
];

/** In days. The longest time for which the exchanges are closed. */
const HOLIDAYS = 12;

export function periodLabel(period: number): string {
  return chartPeriods[period]?.label ?? "";
}

/** Returns the name of a fund's return over a period, or 成立以来 (since its start) if the fund is younger. */
export function returnLabel(period: number, points: ChartPoint[]): string {
  const { days = 0 } = chartPeriods[period] ?? {};
  const [first, last] = [points[0], points.at(-1)];
  const isYounger = first && last && last.time.getTime() - first.time.getTime() < (days - HOLIDAYS) * DAY;
  return isYounger ? WHOLE.label : periodLabel(period);
}

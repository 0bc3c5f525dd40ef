import type { ChartPeriod } from "@/api/trade/profits";

/** What a fund's charts can show. Pages know a period by its place in this list. */
export const chartPeriods: { label: string; type: ChartPeriod }[] = [
  { label: "近三月", type: "3m" },
  { label: "近半年", type: "6m" },
  { label: "近一年", type: "1y" },
  { label: "近三年", type: "3y" },
  { label: "成立以来", type: "whole" },
];

export function periodLabel(period: number): string {
  return chartPeriods[period]?.label ?? "";
}

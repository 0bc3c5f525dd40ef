import type { BatchPurchaseOrderVO } from "@/api/trade/batchPurchase";
import { currentTime, isoDay } from "@/core/time";
import type { TimelineStep } from "@/ui_kit/views/Timeline";

/** Returns a date such as "03-18". */
export function dayText(moment: number): string {
  return isoDay(new Date(moment)).slice(5);
}

/** Returns the steps from today's payment to the first profit. */
export function stepsOf({ confirmDate, profitDate }: BatchPurchaseOrderVO): TimelineStep[] {
  const expected = (moment?: number) => (moment === undefined ? "--" : `${dayText(moment)}(预计)`);
  return [
    { title: "等待确认", content: dayText(currentTime()), isReached: true },
    { title: "确认份额", content: expected(confirmDate), isReached: false },
    { title: "查看收益", content: expected(profitDate), isReached: false },
  ];
}

import type { AdSlotItemVO } from "@/api/user/configuration";
import { estimatesApi, type ProductIndicatorVO } from "@/api/user/estimates";
import { observed } from "@/core/observed";
import { doubleText } from "@/core/text";
import { AppColors } from "@/ui_kit/theme/AppColors";

/** What the funds of the ad slot have earned in their periods, in per cent. */
export class AdSlotYields {
  private received = new Map<string, number | undefined>();

  constructor() {
    observed(this);
  }

  /** After a failure the figures stay as they are. */
  async load(items: AdSlotItemVO[]): Promise<void> {
    const indicators = await estimatesApi.getProductIndicators(items).catch(() => undefined);
    if (indicators?.length) this.received = yieldsOf(items, indicators);
  }

  /** Nothing while it isn't known. */
  changeOf(item: AdSlotItemVO): number | undefined {
    return this.received.get(keyOf(item)) ?? (item.change || undefined);
  }
}

/** Matched by code; of a fund that has several periods, by their order. */
function yieldsOf(items: AdSlotItemVO[], indicators: ProductIndicatorVO[]): Map<string, number | undefined> {
  const left = [...indicators];
  return new Map(
    items.map((item) => {
      const at = left.findIndex(({ code }) => code === item.fundCode);
      return [keyOf(item), at < 0 ? undefined : left.splice(at, 1)[0]?.value];
    }),
  );
}

function keyOf({ fundCode, changeType }: AdSlotItemVO): string {
  return `${fundCode} ${changeType}`;
}

const periods = ["3m", "6m", "1y", "3y", "whole"];

/** A yield over a period is in per cent; other figures stand as they are. */
export function formatChange(changeType: string, change: number | undefined): string {
  if (change === undefined) return "--";
  const number = doubleText(change);
  return periods.includes(changeType) ? `${change > 0 ? "+" : ""}${number}%` : number;
}

export function changeColor(change = 0): string {
  if (change === 0) return AppColors.textSecondary;
  return change > 0 ? AppColors.rise : AppColors.fall;
}

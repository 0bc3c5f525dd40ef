import type { AdSlotItemVO } from "@/api/user/configuration";
import { estimatesApi, type ProductIndicatorVO } from "@/api/user/estimates";
import { Lifetime } from "@/core/Lifetime";
import { observed } from "@/core/observed";
import { doubleText } from "@/core/text";
import type { PageState } from "@/ui_kit/navigation/usePageState";
import { Loader } from "@/ui_kit/state/Loader";
import { AppColors } from "@/ui_kit/theme/AppColors";

/** A figure for each recommended fund, such as its return over the last year. */
export class AdSlotYields implements PageState {
  readonly life = new Lifetime();
  private items: AdSlotItemVO[] = [];
  private readonly received: Loader<Yields | undefined> = new Loader({
    life: this.life,
    load: async () => {
      const { items } = this;
      const indicators = await estimatesApi.getProductIndicators(items);
      return indicators?.length ? yieldsOf(items, indicators) : this.received.value;
    },
  });

  constructor() {
    observed(this);
  }

  load(items: AdSlotItemVO[]): Promise<void> {
    this.items = items;
    return this.received.renew();
  }

  /** Returns the figure for a recommended fund, such as its return over the last year. `undefined` if it is unknown. */
  changeOf(item: AdSlotItemVO): number | undefined {
    return this.received.value?.get(keyOf(item)) ?? (item.change || undefined);
  }
}

type Yields = Map<string, number | undefined>;

/**
 * Finds each recommended fund's figure by its code. If a fund is listed twice, the first entry gets the first figure.
 */
function yieldsOf(items: AdSlotItemVO[], indicators: ProductIndicatorVO[]): Yields {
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

/** Formats a recommended fund's figure. Only returns over a period are percentages. Other figures have no unit. */
export function formatChange(changeType: string, change: number | undefined): string {
  if (change === undefined) return "--";
  const number = doubleText(change);
  return periods.includes(changeType) ? `${change > 0 ? "+" : ""}${number}%` : number;
}

export function changeColor(change = 0): string {
  if (change === 0) return AppColors.textSecondary;
  return change > 0 ? AppColors.rise : AppColors.fall;
}

import { AppColors } from "@/ui_kit/theme/AppColors";

export const BLUE = "#3E5CD7";

/** `upTo` is a percentile, such as 0.2 if the index was cheaper on 20 percent of all past days. */
export const valuationLevels = [
  { upTo: 0.2, name: "低估", color: BLUE },
  { upTo: 0.4, name: "较为低估", color: BLUE },
  { upTo: 0.6, name: "适中", color: AppColors.orange },
  { upTo: 0.8, name: "较为高估", color: AppColors.brandRed },
  { upTo: 1, name: "高估", color: AppColors.brandRed },
];

/** Returns the index of the level for a percentile between 0 and 1. */
export function valuationLevelOf(percentile: number): number {
  return valuationLevels.findIndex(({ upTo }) => percentile <= upTo);
}

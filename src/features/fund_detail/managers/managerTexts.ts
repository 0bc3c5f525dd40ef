import type { ManagerTenureVO } from "@/api/market/managers";
import { AppColors } from "@/ui_kit/theme/AppColors";

/** "2021-03-01-至今" */
export function tenurePeriod({ takeUpDate = "--", leavingDate }: ManagerTenureVO): string {
  return `${takeUpDate}-至${leavingDate || "今"}`;
}

/** The colour of a return that comes as a text. */
export function returnColour(text: string | undefined): string {
  if (!text) return AppColors.textSecondary;
  return text.includes("-") ? "#4CAF50" : AppColors.brandRed;
}

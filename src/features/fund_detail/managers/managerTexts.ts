import type { ManagerTenureVO } from "@/api/market/managers";
import { AppColors } from "@/ui_kit/theme/AppColors";

/** Returns the period in which a manager managed a fund, such as "2021-03-01-至今". */
export function tenurePeriod({ takeUpDate = "--", leavingDate }: ManagerTenureVO): string {
  return `${takeUpDate}-至${leavingDate || "今"}`;
}

/** Returns red for a gain such as "3.20", green for a loss, and grey if the return is unknown. */
export function returnColour(text: string | undefined): string {
  if (!text) return AppColors.textSecondary;
  return text.includes("-") ? "#4CAF50" : AppColors.brandRed;
}

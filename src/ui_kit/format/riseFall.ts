import { AppColors } from "../theme/AppColors";

/** The colour of a change written as a text: it rises with a "+" or above 0, and falls with a "-". */
export function riseFallColor(text: string | undefined, steady: string = AppColors.textSecondary): string {
  if (!text) return AppColors.textSecondary;
  if (text.includes("+") || Number(text.replaceAll(",", "")) > 0) return AppColors.rise;
  if (text.includes("-") && text !== "--") return AppColors.fall;
  return steady;
}

/** The colour of a change by its sign. */
export function signColor(value: number | undefined, steady: string = AppColors.textHint): string {
  if (!value) return steady;
  return value > 0 ? AppColors.rise : AppColors.fall;
}

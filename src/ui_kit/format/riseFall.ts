import { AppColors } from "../theme/AppColors";

/** Returns the colour of a change that is written as a text. "+1.23%" and "0.5" are rises, "-0.12%" is a fall. */
export function riseFallColor(text: string | undefined, steady: string = AppColors.textSecondary): string {
  if (!text) return AppColors.textSecondary;
  if (text.includes("+") || Number(text.replaceAll(",", "")) > 0) return AppColors.rise;
  if (text.includes("-") && text !== "--") return AppColors.fall;
  return steady;
}

/** Returns the colour of a change. `steady` is the colour for 0 and `undefined`. */
export function signColor(value: number | undefined, steady: string = AppColors.textHint): string {
  if (!value) return steady;
  return value > 0 ? AppColors.rise : AppColors.fall;
}

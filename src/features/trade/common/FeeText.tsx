/*
 * Turns an estimate into the texts for a fee. `feeTexts` makes the parts and `FeeText` joins them,
 * striking out the old rate; `feeSummary` goes without rates and also copes with an estimate that
 * isn't there yet.
 */
import type { ConfirmPaymentVO } from "@/api/trade/purchase";
import { Big } from "@/core/decimal";
import { doubleText } from "@/core/text";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label, type LabelProps } from "@/ui_kit/views/Label";

const FIXED_FEE = "2";

/** Shows the fee's rate, before and after the discount, and the fee in yuan. */
export function FeeText({ estimate, ...label }: LabelProps & { estimate: ConfirmPaymentVO }) {
  // An empty `before` means that there is no old rate to show, which also changes the leading
  // words.
  const { before, after, cost } = feeTexts(estimate);
  return (
    <Label {...label}>
      {before ? "费率优惠: " : "费率: "}
      {before !== "" && (
        <Label {...label} style={{ textDecorationLine: "line-through" }}>
          {before}
        </Label>
      )}
      {before !== "" && " "}
      <Label {...label} color={AppColors.brandRed}>
        {after}
      </Label>
      {`，${cost}`}
    </Label>
  );
}

export function feeTexts(estimate: ConfirmPaymentVO): { before: string; after: string; cost: string } {
  const { feePolicy, discountRate, beforeDiscountRate, afterDiscountRate, fare = 0, discountedFare = 0 } = estimate;
  // With a fixed fee neither rate is shown, whatever the estimate holds. Otherwise only a
  // `discountRate` of exactly 1 hides the old rate.
  const isFixed = feePolicy === FIXED_FEE;
  return {
    before: isFixed || discountRate === 1 ? "" : percent(beforeDiscountRate),
    after: isFixed ? "单笔固定金额" : percent(afterDiscountRate),
    cost: `预估费用${doubleText(fare)}元${discountedFare > 0 ? `，省了${doubleText(discountedFare)}元` : ""}`,
  };
}

/** Returns the fee as a text for the summary that the user sees above the password keypad. */
export function feeSummary(estimate: ConfirmPaymentVO | undefined): string {
  if (!estimate) return "计算中...";
  const { fare = 0, discountedFare = 0 } = estimate;
  return `${doubleText(fare)}元，省了${doubleText(discountedFare)}元`;
}

/**
 * Takes a fraction, not a percentage: 0.0015 becomes "0.15%". A missing rate becomes "0.00%".
 */
function percent(fraction = 0): string {
  return `${Big(fraction).times(100).toFixed(2)}%`;
}

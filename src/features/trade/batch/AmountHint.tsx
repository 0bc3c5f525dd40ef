import { observer } from "mobx-react-lite";
import type { ConfirmPaymentVO, UserPaymentVO } from "@/api/trade/purchase";
import { Big } from "@/core/decimal";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";
import { feeTexts } from "../common/FeeText";
import { obstacleToAmount } from "./batchChecks";
import type { FundEntry } from "./FundEntry";

const text = { size: 11, lineHeight: 1.6 } as const;

/** Shows what is wrong with the amount. If nothing is wrong, shows the fee. */
export const AmountHint = observer(function AmountHint({
  entry,
  payment,
}: {
  entry: FundEntry;
  payment: UserPaymentVO | undefined;
}) {
  const obstacle = obstacleToAmount(entry, payment);
  if (obstacle === undefined) return entry.fee.estimate && <Cost estimate={entry.fee.estimate} />;
  return (
    <Label {...text} color={AppColors.gold} role="alert">
      {obstacle}
    </Label>
  );
});

function Cost({ estimate }: { estimate: ConfirmPaymentVO }) {
  const { before, after } = feeTexts(estimate);
  const isReduced = before !== "" && before !== after;
  const { fare = 0, discountedFare = 0 } = estimate;
  const yuan = (amount: number) => `${Big(amount).toFixed(2)}元`;
  return (
    <Label {...text} color={AppColors.textHint}>
      {isReduced ? "费率优惠：" : "费率："}
      {isReduced && (
        <Label {...text} color={AppColors.textHint} style={{ textDecorationLine: "line-through" }}>
          {before}
        </Label>
      )}
      {isReduced && " "}
      <Label {...text} color={AppColors.gold}>
        {after}
      </Label>
      {`，预估费用${yuan(fare)}${discountedFare > 0 ? `，省了${yuan(discountedFare)}` : ""}`}
    </Label>
  );
}

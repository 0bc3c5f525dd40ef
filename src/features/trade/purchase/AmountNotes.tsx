import type { ConfirmPaymentVO, PurchaseApplyVO, UserPaymentVO } from "@/api/trade/purchase";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";
import { FeeText } from "../common/FeeText";
import { limitsText, type Obstacle } from "./purchaseChecks";

interface AmountNotesProps {
  terms: PurchaseApplyVO | undefined;
  payment: UserPaymentVO | undefined;
  obstacle: Obstacle | undefined;
  estimate: ConfirmPaymentVO | undefined;
  /** Whether a remittance is one of the payment methods. */
  hasRemittance: boolean;
  onChoosePayment: () => void;
  onOpenRemittance: () => void;
}

const text = { size: 11, lineHeight: 1.6 } as const;

/** The notes below the amount: what is wrong with it, or the day of confirmation, the fee and the limits. */
export function AmountNotes({ terms, payment, obstacle, estimate, ...remittance }: AmountNotesProps) {
  if (obstacle === "remittance") return <AboveCardLimit {...remittance} />;
  if (obstacle) {
    const isTopUp = obstacle === "topUp";
    return (
      <Label {...text} color={AppColors.brandRed} role="alert">
        {isTopUp ? "单张银行卡关联的泉钱袋金额不足，请选择其他支付方式" : obstacle.message}
      </Label>
    );
  }
  if (!terms) return null;
  const { tradeConfirmRule = "", lockupDesc } = terms;
  return (
    <>
      <Label {...text}>
        {tradeConfirmRule}
        {estimate && "。"}
        {estimate && <FeeText {...text} estimate={estimate} />}
      </Label>
      {lockupDesc && <Label {...text}>{lockupDesc}</Label>}
      <Label {...text}>{limitsText(terms, payment)}</Label>
    </>
  );
}

function AboveCardLimit({
  hasRemittance,
  onChoosePayment,
  onOpenRemittance,
}: Pick<AmountNotesProps, "hasRemittance" | "onChoosePayment" | "onOpenRemittance">) {
  return (
    <Label {...text} role="alert">
      买入金额超出银行单笔限额，
      <Label
        {...text}
        role="link"
        color={AppColors.brandRed}
        onPress={hasRemittance ? onChoosePayment : onOpenRemittance}
      >
        {hasRemittance ? "请选择汇款支付渠道" : "请使用汇款支付"}
      </Label>
    </Label>
  );
}

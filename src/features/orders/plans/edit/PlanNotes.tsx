import { observer } from "mobx-react-lite";
import { FeeText } from "@/features/trade";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";
import type { AipPlanEditPageState } from "./AipPlanEditPageState";

const text = { size: 11, lineHeight: 1.6 } as const;

/** The text below the amount: why the plan can't be submitted, or the date of its first debit and the fee. */
export const PlanNotes = observer(function PlanNotes({ state }: { state: AipPlanEditPageState }) {
  const { obstacle, schedule, form } = state;
  const { firstDebit, hasFailed } = schedule;
  const { estimate } = form.fee;
  const lockup = form.terms?.lockupDesc;
  if (obstacle) {
    return (
      <Label {...text} color={AppColors.brandRed} role="alert">
        {obstacle}
      </Label>
    );
  }
  return (
    <>
      <Label {...text}>
        {firstDebit?.firstDeductContent && `${firstDebit.firstDeductContent}。 `}
        {estimate && <FeeText {...text} estimate={estimate} />}
      </Label>
      {hasFailed && (
        <Label {...text}>
          {"未能获取首次扣款日，"}
          <Label {...text} role="link" color={AppColors.brandRed} onPress={() => schedule.reload()}>
            点击重试
          </Label>
        </Label>
      )}
      {lockup ? <Label {...text}>{lockup}</Label> : null}
    </>
  );
});

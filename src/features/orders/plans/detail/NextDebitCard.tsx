import { observer } from "mobx-react-lite";
import { type AipDetailVO, PlanStatus } from "@/api/trade/plans";
import { doubleText } from "@/core/text";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";
import { isSuspended } from "../planOwner";
import { PlanCard } from "./PlanCard";
import { debitTexts } from "./planTexts";

interface NextDebitCardProps {
  plan: AipDetailVO;
  /** False if the plan's fund is too risky for the user. */
  matched: boolean;
}

/** The date and the amount of a plan's next debit. */
export const NextDebitCard = observer(function NextDebitCard({ plan, matched }: NextDebitCardProps) {
  const { statusCode, nextTradeContent, applyMoney } = plan;
  const isPaused = statusCode === PlanStatus.paused || isSuspended(matched);
  const [before, after] = debitTexts(nextTradeContent);
  return (
    <PlanCard style={{ paddingVertical: 15, gap: 8 }}>
      <Label weight="600" color={AppColors.textTitle}>
        {isPaused ? "定投计划已暂停，暂停扣款" : "下次转入时间"}
      </Label>
      {!isPaused && (
        <Label size={12} color={AppColors.textBody} lineHeight={1.5}>
          {before}
          <Label size={12} color="#D7AE70">
            {applyMoney === undefined ? "0.00" : doubleText(applyMoney)}
          </Label>
          {after}
        </Label>
      )}
    </PlanCard>
  );
});

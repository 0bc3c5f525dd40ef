/*
 * Keeps the name and the explanation of the user's profits in one table and shows an explanation
 * in a dialog. `ProfitKind` is derived from the table's keys, so a new entry can be passed to
 * `explainProfit` at once, while an unknown key fails to compile.
 */
import { showContentDialog } from "@/ui_kit/dialog/alerts";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";

/** The names and explanations of the user's profits. The keys are those of `UserHoldingDataVO`. */
export const profits = {
  latestProfit: {
    name: "最新收益",
    explanation:
      "最新收益 = 最新日市值 - 前一交易日市值 + 最新日确认流出金额 - 最新日确认流入金额（流出：赎回、强制赎回、现金分红；流入：认购、申购）",
  },
  holdingProfit: {
    name: "持仓收益",
    explanation:
      "持仓收益：持有的基金当前持有份额产生的累计收益之和，包括因净值波动产生的浮动盈亏和持有份额对应的历史现金分红收益（持有收益的金额已扣除当前持有份额的申购费）",
  },
  totalProfit: {
    name: "累计收益",
    explanation: "累计收益：所有基金（含已赎回基金）扣除历史交易产生的手续费后，实际所得的收益总和",
  },
};
export type ProfitKind = keyof typeof profits;

export function explainProfit(kind: ProfitKind): void {
  const text = (
    <Label lineHeight={1.5} color="#000000">
      {profits[kind].explanation}
    </Label>
  );
  showContentDialog(text, { width: 300, leftText: "我知道了", singleColor: AppColors.brandRed });
}

import type { Lifetime } from "@/core/Lifetime";
import { pushReplacementPage } from "@/ui_kit/navigation/navigation";
import { wayBackHere } from "./gateTargets";
import { type OnPass, TradeCheck, type TradeCheckOptions } from "./TradeCheck";

/** Calls `onPass` when the user may trade. Otherwise tells why not, and leads to the page that settles it. */
export function checkBeforeTrade(onPass: OnPass, options: TradeCheckOptions = {}): void {
  const wayBack = wayBackHere();
  new TradeCheck({ ...options, onPass, leadTo: (target) => target(wayBack) }).run();
}

/** The same for a form that is open already: `onCancel` is called when the user gives up the trade, however he does. */
export function checkBeforeTradeOrCancel(
  onPass: OnPass,
  onCancel: () => void,
  options: { fundRiskLevel?: number; life?: Lifetime } = {},
): void {
  const wayBack = wayBackHere();
  const retest = () => pushReplacementPage("RiskQuestionnairePage");
  new TradeCheck({ ...options, onPass, onCancel, leadTo: (target) => target(wayBack), retest }).run();
}

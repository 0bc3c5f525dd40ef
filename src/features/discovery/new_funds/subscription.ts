import { entryFundPurchaseSubscribePage } from "@/features/trade";
import { type Reminders, setNewFundReminder, showNewFundReminderDialog } from "./reminders";

interface FundInSubscription {
  code?: string;
  onSell?: boolean;
  open?: boolean;
  fundNavWithTrade?: { riskLevel?: number };
}

export interface FundAction {
  text: string;
  /** Nothing is left to do. */
  isDone: boolean;
  run: () => void;
}

/** What can be done with a new fund now: buy it, or be reminded once that is possible. */
export function fundActionOf(fund: FundInSubscription, reminders: Reminders, buyText = "立即购买"): FundAction {
  const { code = "", onSell, fundNavWithTrade } = fund;
  if (onSell) {
    const buy = () => entryFundPurchaseSubscribePage(code, fundNavWithTrade?.riskLevel);
    return { text: buyText, isDone: false, run: buy };
  }
  if (reminders.includes(fund)) return { text: "已提醒", isDone: true, run: () => {} };
  const ask = () => showNewFundReminderDialog(() => setNewFundReminder(code));
  return { text: "预约提醒", isDone: false, run: ask };
}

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
  /** Whether the reminder is set already, so that the button is disabled. */
  isDone: boolean;
  run: () => void;
}

/** Returns what the user can do with a new fund now: buy it, or set a reminder if it isn't on sale yet. */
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

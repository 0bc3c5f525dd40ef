import { debugPrint } from "@/core/log";
import { transferData } from "@/core/store/preferences";

const COUNT = "qlo-app-update-count";
const TIME = "qlo-app-update-time";
const NEVER = "null";
const PAUSE = 12 * 60 * 60 * 1000;

const readUpdatePromptTime = () => transferData.read(TIME, NEVER);
const readUpdatePromptCount = () => transferData.read(COUNT, NEVER);
const saveUpdatePromptTime = (text: string) => transferData.write(TIME, text);
const saveUpdatePromptCount = (text: string) => transferData.write(COUNT, text);

/** Whether an optional update may be offered: not within twelve hours after the user's last answer. */
export function isPromptDue(): boolean {
  const answeredAt = readUpdatePromptTime();
  debugPrint(`当前时间-：${answeredAt}`);
  if (answeredAt === NEVER) return true;
  return Number(answeredAt) > 0 && Date.now() - Number(answeredAt) > PAUSE;
}

/** Stores when the user answered the offer of an update, so that `isPromptDue` delays the next offer. */
export function decrementUpdatePromptCount(): void {
  const count = readUpdatePromptCount();
  const isFirst = count === NEVER && readUpdatePromptTime() === NEVER;
  saveUpdatePromptCount(isFirst ? "2" : String(Math.max(0, (Number.parseInt(count, 10) || 0) - 1)));
  saveUpdatePromptTime(String(Date.now()));
}

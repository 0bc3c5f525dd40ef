import type { NewFundDetailVO } from "@/api/market/newFunds";
import { DebugLog } from "@/core/log";
import { observed } from "@/core/observed";
import { currentTime, momentInChina } from "@/core/time";

/** The time left until a new fund's subscription begins or ends. */
export class Countdown {
  private target: Date | undefined = undefined;
  private now = currentTime();

  constructor() {
    observed(this);
  }

  tick(): void {
    this.now = currentTime();
  }

  /** Counts down to the beginning of the subscription or, once it has begun, to its end. Ignores an unreadable date. */
  follow({ onSell, deadline, startSubscribeDate }: NewFundDetailVO): void {
    const text = onSell ? deadline : startSubscribeDate;
    const target = parseMoment(text);
    if (target) this.target = target;
    else DebugLog.log(`date parse error: ${text}`);
    this.tick();
  }

  get texts(): string[] {
    return timeLeft(this.target, this.now);
  }
}

/** Returns the days, hours, minutes and seconds until `target`, each with two digits or more. */
export function timeLeft(target: Date | undefined, now: number): string[] {
  const seconds = Math.max(Math.trunc(((target?.getTime() ?? 0) - now) / 1_000), 0);
  const minutes = Math.trunc(seconds / 60);
  const hours = Math.trunc(minutes / 60);
  return [Math.trunc(hours / 24), hours % 24, minutes % 60, seconds % 60].map((part) => String(part).padStart(2, "0"));
}

/** Reads "2024.03.01" and "2024.03.01 09:00". Returns `undefined` for a text of another form. */
export function parseMoment(text = ""): Date | undefined {
  const [date = "", time] = text.split(" ");
  const [year, month, day] = date.split(".");
  const [hour, minute] = time ? time.split(":") : ["0", "0"];
  if (day === undefined || minute === undefined) return undefined;
  const moment = momentInChina(Number(year), Number(month), Number(day), Number(hour), Number(minute));
  return Number.isNaN(moment.getTime()) ? undefined : moment;
}

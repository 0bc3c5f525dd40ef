import { action, makeAutoObservable } from "mobx";
import type { Lifetime } from "@/core/Lifetime";

/** What is left until a moment; nothing once it has come. */
export class Countdown {
  private target: Date | undefined = undefined;
  private now = Date.now();

  constructor(life: Lifetime) {
    makeAutoObservable(this);
    life.every(
      1_000,
      action(() => {
        this.now = Date.now();
      }),
    );
  }

  aimAt(target: Date): void {
    this.target = target;
    this.now = Date.now();
  }

  /** Days, hours, minutes and seconds, each with two digits or more. */
  get texts(): string[] {
    const seconds = Math.max(Math.trunc(((this.target?.getTime() ?? 0) - this.now) / 1_000), 0);
    const minutes = Math.trunc(seconds / 60);
    const hours = Math.trunc(minutes / 60);
    return [Math.trunc(hours / 24), hours % 24, minutes % 60, seconds % 60].map((part) =>
      String(part).padStart(2, "0"),
    );
  }
}

/** Reads "2024.03.01" and "2024.03.01 09:00"; nothing for a text of another form. */
export function momentIn(text = ""): Date | undefined {
  const [date = "", time] = text.split(" ");
  const [year, month, day] = date.split(".");
  const [hour, minute] = time ? time.split(":") : ["0", "0"];
  if (day === undefined || minute === undefined) return undefined;
  const moment = new Date(Number(year), Number(month) - 1, Number(day), Number(hour), Number(minute));
  return Number.isNaN(moment.getTime()) ? undefined : moment;
}

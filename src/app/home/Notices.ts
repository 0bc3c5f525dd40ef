import { when } from "mobx";
import type { Lifetime } from "@/core/Lifetime";
import { dialogLayer } from "@/ui_kit/dialog/DialogLayer";
import type { PageHandle } from "@/ui_kit/navigation/PageHandle";

/** In milliseconds. The pause between two notices, in which the user sees the tabs. */
const PAUSE_BETWEEN = 400;

/** Shows the notices of the main page, such as the guide, one after another and only while nothing covers the tabs. */
export class Notices {
  private last = Promise.resolve();

  constructor(
    private readonly page: PageHandle,
    private readonly life: Lifetime,
  ) {}

  /** Calls `tell` once all earlier notices are closed, but not before `delay` milliseconds have passed. */
  add(tell: () => void, delay = 0): void {
    const due = this.pause(delay);
    this.last = this.last
      .then(() => due)
      .then(() => this.quiet())
      .then(tell);
  }

  private async quiet(): Promise<void> {
    while (!this.isQuiet) {
      await new Promise<void>((resolve) => this.life.add(when(() => this.isQuiet, resolve)));
      await this.pause(PAUSE_BETWEEN);
    }
  }

  private get isQuiet(): boolean {
    return dialogLayer.topPage === this.page.id && dialogLayer.visible.every(({ isClosing }) => isClosing);
  }

  private pause(milliseconds: number): Promise<void> {
    return new Promise((resolve) => this.life.after(milliseconds, resolve));
  }
}

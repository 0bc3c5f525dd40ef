import { when } from "mobx";
import type { Lifetime } from "@/core/Lifetime";
import { dialogLayer } from "@/ui_kit/dialog/DialogLayer";
import type { PageHandle } from "@/ui_kit/navigation/PageHandle";

/** In milliseconds: what comes next leaves the user time to see the tabs again. */
const BREATH = 400;

/** What the tabs tell by themselves: one thing after the other, and only to somebody who sees nothing but the tabs. */
export class Notices {
  private last = Promise.resolve();

  constructor(
    private readonly page: PageHandle,
    private readonly life: Lifetime,
  ) {}

  /** Tells it when those added before have been closed, and `delay` milliseconds from now at the earliest. */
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
      await this.pause(BREATH);
    }
  }

  private get isQuiet(): boolean {
    return dialogLayer.topPage === this.page.id && dialogLayer.visible.every(({ isClosing }) => isClosing);
  }

  private pause(milliseconds: number): Promise<void> {
    return new Promise((resolve) => this.life.after(milliseconds, resolve));
  }
}

import { makeAutoObservable } from "mobx";
import { useEffect } from "react";
import type { PageHandle } from "../navigation/PageHandle";
import { turnScreen } from "./turnScreen";

export type Side = "left" | "right";

/** Whether the page in view lies across the screen. All others stand upright. */
class Landscape {
  private page: PageHandle | undefined = undefined;

  constructor() {
    makeAutoObservable(this);
  }

  get isOn(): boolean {
    return this.page !== undefined;
  }

  begin(page: PageHandle, side: Side): void {
    this.page = page;
    turnScreen(side);
  }

  /** Another page may lie across the screen by now. */
  end(page: PageHandle): void {
    if (this.page?.id !== page.id) return;
    this.page = undefined;
    turnScreen(undefined);
  }
}

export const landscape = new Landscape();

/** Turns the screen while the page is on top, whichever way it is left. */
export function useLandscape(page: PageHandle, side: Side): void {
  useEffect(() => {
    const begin = () => landscape.begin(page, side);
    const end = () => landscape.end(page);
    if (page.isOnTop()) begin();
    const endings = [page.onCovered(end), page.onUncovered(begin), end];
    return () => {
      for (const ending of endings) ending();
    };
  }, [page, side]);
}

import { useEffect } from "react";
import { observed } from "@/core/observed";
import type { PageHandle } from "../navigation/PageHandle";
import { whileOnTop } from "../navigation/whileOnTop";
import { type Side, turnScreen } from "./turnScreen";

/** Whether the page in view lies across the screen. All others stand upright. */
class Landscape {
  private page: PageHandle | undefined = undefined;

  constructor() {
    observed(this);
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
  useEffect(
    () =>
      whileOnTop(
        page,
        () => landscape.begin(page, side),
        () => landscape.end(page),
      ),
    [page, side],
  );
}

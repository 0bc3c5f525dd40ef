import { useEffect } from "react";
import { observed } from "@/core/observed";
import type { PageHandle } from "../navigation/PageHandle";
import { whileOnTop } from "../navigation/whileOnTop";
import { type Side, turnScreen } from "./turnScreen";

/** Whether the page on top is shown in landscape. */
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

  /** Turns the screen back to portrait, unless another page in landscape is already on top. */
  end(page: PageHandle): void {
    if (this.page?.id !== page.id) return;
    this.page = undefined;
    turnScreen(undefined);
  }
}

export const landscape = new Landscape();

/** Shows the page in landscape while it is on top. */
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

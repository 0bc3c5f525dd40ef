import { observed } from "@/core/observed";

/** Stops the page from scrolling on phones while a finger moves along a chart. */
class ScrollHold {
  isHeld = false;

  constructor() {
    observed(this);
  }

  set(isHeld: boolean): void {
    this.isHeld = isHeld;
  }
}

export const scrollHold = new ScrollHold();

import { observed } from "@/core/observed";

/** Holds the page's scrolling on phones, while a finger follows something on it such as a chart's line. */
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

import { observed } from "@/core/observed";

/** The open panel of a `DropDownTabBar`, or the last one if none is open. */
export class DropDownTabController {
  selectedIndex = 0;
  expanded = false;

  constructor() {
    observed(this);
  }

  show(index: number): void {
    this.selectedIndex = index;
    this.expanded = true;
  }

  hide(): void {
    this.expanded = false;
  }

  isOpen(index: number): boolean {
    return this.expanded && index === this.selectedIndex;
  }
}

import { observed } from "@/core/observed";

/** The state of a `DropDownTabBar`: the panel that was opened last, and whether it is still open. */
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

import { observed } from "@/core/observed";

/** Which of the panels beneath a row of tabs is open, or was last. */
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

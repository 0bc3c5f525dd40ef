import { reaction } from "mobx";
import { observed } from "@/core/observed";
import { sessionStore } from "@/core/store/SessionStore";
import { pageStack } from "../navigation/PageStack";
import type { DialogBuilder } from "./DialogBuilder";

export interface ShownDialog {
  key: number;
  builder: DialogBuilder;
  /** The page it belongs to; none for what lies over every page. */
  page: number | undefined;
  /** The opening movement has ended. */
  hasArrived: boolean;
  isClosing: boolean;
}

/**
 * The dialogs on screen, above the navigator. A dialog is covered and uncovered with its page. When the page
 * goes, a dialog in view stays, on the page that is then on top; a covered one goes with it.
 */
export class DialogLayer {
  dialogs: ShownDialog[] = [];
  topPage: number | undefined = undefined;
  private nextKey = 1;

  constructor() {
    observed(this);
    pageStack.onChange(() => this.followPages());
    reaction(
      () => sessionStore.othersUntil,
      () => this.closeAllOfPages(),
    );
  }

  get visible(): ShownDialog[] {
    return this.dialogs.filter(({ page }) => page === undefined || page === this.topPage);
  }

  /** The one that takes what the user does. */
  get front(): ShownDialog | undefined {
    return this.visible.findLast(({ isClosing }) => !isClosing);
  }

  /** What a screen reader keeps to: the uppermost dialog that has arrived. */
  get read(): ShownDialog | undefined {
    return this.visible.findLast(({ hasArrived, isClosing }) => hasArrived && !isClosing);
  }

  /** Where a dialog stands among the alerts: one in front of others lies on their barrier. */
  placeOf(dialog: ShownDialog): { isBehind: boolean; isInFront: boolean } {
    const index = this.visible.indexOf(dialog);
    const hasAlert = (others: ShownDialog[]) =>
      dialog.builder.isAlert && others.some(({ builder, isClosing }) => builder.isAlert && !isClosing);
    return {
      isBehind: hasAlert(this.visible.slice(index + 1)),
      isInFront: hasAlert(this.visible.slice(0, Math.max(0, index))),
    };
  }

  isShowing(builder: DialogBuilder): boolean {
    return this.dialogs.some((dialog) => dialog.builder === builder && !dialog.isClosing);
  }

  present(builder: DialogBuilder, earlier?: DialogBuilder): void {
    if (this.isShowing(builder)) return;
    const page = builder.belongsToPage ? this.topPage : undefined;
    const last = this.dialogs.at(-1);
    const shown = { builder, page, isClosing: false };
    if (last?.isClosing && last.builder === earlier) this.replace(last, { ...last, ...shown });
    else this.dialogs = [...this.dialogs, { key: this.nextKey++, hasArrived: false, ...shown }];
  }

  remove(builder: DialogBuilder): void {
    const dialog = this.dialogs.find((shown) => shown.builder === builder && !shown.isClosing);
    if (!dialog) return;
    // Out of sight nothing moves, so there is no movement to wait for.
    if (this.visible.includes(dialog)) this.replace(dialog, { ...dialog, isClosing: true });
    else this.dialogs = this.dialogs.filter((other) => other !== dialog);
    builder.onClosed?.();
  }

  arrived(key: number): void {
    const dialog = this.dialogs.find((shown) => shown.key === key);
    if (dialog) this.replace(dialog, { ...dialog, hasArrived: true });
  }

  /** The closing movement has ended. Another dialog may just have taken over. */
  removed(key: number): void {
    this.dialogs = this.dialogs.filter((dialog) => dialog.key !== key || !dialog.isClosing);
  }

  /** Whether a dialog keeps the back key from the page. */
  takesBack(): boolean {
    const { front } = this;
    if (front?.builder.backDismissible) this.remove(front.builder);
    return front !== undefined;
  }

  private followPages(): void {
    const before = this.topPage;
    const open = new Set(pageStack.open.map((page) => page.id));
    this.topPage = pageStack.top?.id;
    for (const dialog of this.dialogs) {
      if (dialog.page === undefined || open.has(dialog.page)) continue;
      if (dialog.page === before) this.replace(dialog, { ...dialog, page: this.topPage });
      else this.remove(dialog.builder);
    }
  }

  /** When another user has logged in. */
  private closeAllOfPages(): void {
    for (const { page, builder } of this.dialogs) if (page !== undefined) this.remove(builder);
  }

  private replace(dialog: ShownDialog, present: ShownDialog): void {
    this.dialogs = this.dialogs.map((shown) => (shown === dialog ? present : shown));
  }
}

export const dialogLayer = new DialogLayer();

import { reaction } from "mobx";
import { isCaptchaOpen } from "@/core/net/captcha";
import { observed } from "@/core/observed";
import { sessionStore } from "@/core/store/SessionStore";
import { pageStack } from "../navigation/PageStack";
import type { DialogContent } from "./DialogContent";

export interface ShownDialog {
  key: number;
  builder: DialogContent;
  /** The id of the page that the dialog belongs to. `undefined` if the dialog lies above all pages. */
  page: number | undefined;
  /** Whether the opening animation has ended. */
  hasArrived: boolean;
  isClosing: boolean;
}

/**
 * The open dialogs. A page that opens covers the dialogs of the page below. When the page on top closes, its dialogs
 * stay open above the next page. When a covered page closes, its dialogs close too.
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
    const isHidden = ({ builder }: ShownDialog) => isCaptchaOpen() && builder.isWaiting();
    return this.dialogs.filter((one) => (one.page === undefined || one.page === this.topPage) && !isHidden(one));
  }

  /** The topmost dialog that isn't closing. It gets the user's taps and the back key. */
  get front(): ShownDialog | undefined {
    return this.visible.findLast(({ isClosing }) => !isClosing);
  }

  /** The dialog that screen readers are kept inside: the topmost one whose opening animation has ended. */
  get read(): ShownDialog | undefined {
    return this.visible.findLast(({ hasArrived, isClosing }) => hasArrived && !isClosing);
  }

  /**
   * Returns whether another alert hides `dialog` (`isBehind`), and whether `dialog` hides another alert (`isInFront`).
   */
  placeOf(dialog: ShownDialog): { isBehind: boolean; isInFront: boolean } {
    const index = this.visible.indexOf(dialog);
    const hasAlert = (others: ShownDialog[]) =>
      dialog.builder.isAlert && others.some(({ builder, isClosing }) => builder.isAlert && !isClosing);
    return {
      isBehind: hasAlert(this.visible.slice(index + 1)),
      isInFront: hasAlert(this.visible.slice(0, Math.max(0, index))),
    };
  }

  isShowing(builder: DialogContent): boolean {
    return this.dialogs.some((dialog) => dialog.builder === builder && !dialog.isClosing);
  }

  present(builder: DialogContent, earlier?: DialogContent): void {
    if (this.isShowing(builder)) return;
    const page = builder.belongsToPage ? this.topPage : undefined;
    const last = this.dialogs.at(-1);
    const shown = { builder, page, isClosing: false };
    if (last?.isClosing && last.builder === earlier) this.replace(last, { ...last, ...shown });
    else this.dialogs = [...this.dialogs, { key: this.nextKey++, hasArrived: false, ...shown }];
  }

  remove(builder: DialogContent): void {
    const dialog = this.dialogs.find((shown) => shown.builder === builder && !shown.isClosing);
    if (!dialog) return;
    // A visible dialog is removed after its closing animation, a covered one at once.
    if (this.visible.includes(dialog)) this.replace(dialog, { ...dialog, isClosing: true });
    else this.dialogs = this.dialogs.filter((other) => other !== dialog);
    builder.onClosed?.();
  }

  arrived(key: number): void {
    const dialog = this.dialogs.find((shown) => shown.key === key);
    if (dialog) this.replace(dialog, { ...dialog, hasArrived: true });
  }

  /** Called after the closing animation. Keeps a new dialog that has replaced the closing one under the same key. */
  removed(key: number): void {
    this.dialogs = this.dialogs.filter((dialog) => dialog.key !== key || !dialog.isClosing);
  }

  /** Handles the back key. Returns false if no dialog is open, so that the page gets the key. */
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

  /** Closes the dialogs that belong to pages. Called when another user has logged in. */
  private closeAllOfPages(): void {
    for (const { page, builder } of this.dialogs) if (page !== undefined) this.remove(builder);
  }

  private replace(dialog: ShownDialog, changed: ShownDialog): void {
    this.dialogs = this.dialogs.map((shown) => (shown === dialog ? changed : shown));
  }
}

export const dialogLayer = new DialogLayer();

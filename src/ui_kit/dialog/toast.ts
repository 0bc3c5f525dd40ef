import { AppState } from "react-native";
import { isIos } from "@/core/host/host";
import { observed } from "@/core/observed";
import { pageStack } from "../navigation/PageStack";
import { announce } from "../views/screenReader";

/** In milliseconds: to notice it, and for each of its characters. */
const SHOWN_FOR = 1_500;
const READING_TIME = 100;

/**
 * One short message at a time, above everything. A new one takes the place of the last, and what a page has told goes
 * when the user leaves that page. It stays to be read where the app itself goes on to another one.
 */
class Toast {
  text = "";
  isWarning = false;
  private timer: ReturnType<typeof setTimeout> | undefined = undefined;
  private page = pageStack.top;
  /** Since the toast was shown. */
  private hasUserActed = false;

  constructor() {
    observed(this);
    pageStack.onChange(() => this.followPages());
    AppState.addEventListener("change", () => this.giveTime());
  }

  show(text: string, isWarning: boolean): void {
    this.text = text;
    this.isWarning = isWarning;
    this.page = pageStack.top;
    this.hasUserActed = false;
    this.giveTime();
    // Other systems read out by themselves what appears in a live region.
    if (isIos) announce(text);
  }

  hide(): void {
    this.text = "";
  }

  /** The user has touched the screen, or pressed the back key. */
  userActed(): void {
    this.hasUserActed = true;
  }

  /** A toast's time runs while the app can be seen, which something of the phone's may cover. */
  private giveTime(): void {
    clearTimeout(this.timer);
    if (AppState.currentState === "background") return;
    this.timer = setTimeout(() => this.hide(), SHOWN_FOR + this.text.length * READING_TIME);
  }

  private followPages(): void {
    if (pageStack.top === this.page) return;
    this.page = pageStack.top;
    if (this.hasUserActed) this.hide();
  }
}

export const toast = new Toast();

export function showToast(text: string): void {
  toast.show(text, false);
}

/** In a warning colour: for what keeps a form from being sent. */
export function showTopToast(text: string): void {
  toast.show(text, true);
}

import { AppState } from "react-native";
import { isIos } from "@/core/host/host";
import { observed } from "@/core/observed";
import { pageStack } from "../navigation/PageStack";
import { announce } from "../views/screenReader";

/** In milliseconds. A toast is shown for `SHOWN_FOR`, plus `READING_TIME` for each of its characters. */
const SHOWN_FOR = 1_500;
const READING_TIME = 100;

/**
 * A short message above everything. A new one replaces it. It disappears when the user leaves the page, but stays when
 * the app itself opens another page.
 */
class Toast {
  text = "";
  isWarning = false;
  private timer: ReturnType<typeof setTimeout> | undefined = undefined;
  private page = pageStack.top;
  /** Whether the user has acted since the toast appeared. If so, the toast disappears when the top page changes. */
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
    // Android and browsers read the toast aloud by themselves, because it is in a live region.
    if (isIos) announce(text);
  }

  hide(): void {
    this.text = "";
  }

  /** Called when the user touches the screen or presses the back key. */
  userActed(): void {
    this.hasUserActed = true;
  }

  /** Hides the toast after a while. When the user returns to the app, the time starts again. */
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

/** Shows a toast in a warning colour, such as for a mistake in a form. */
export function showTopToast(text: string): void {
  toast.show(text, true);
}

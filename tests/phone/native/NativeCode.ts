import type { Clock } from "../Clock";
import type { View } from "../View";

/** What stays when the app ends: its files, and its secrets in the keychain. */
export interface Disk {
  files: Map<string, Uint8Array | "folder">;
  secrets: Map<string, string>;
  /** Whether the phone can't open its default keychain any more. Keychains with a name can still be opened. */
  hasLostKey?: boolean;
}

export interface Screen {
  width: number;
  height: number;
  /** In points. What the system's bars and the screen's edges cover. */
  insets: { top: number; right: number; bottom: number; left: number };
  /** Whether the status bar has white text. */
  isBarLight: boolean;
}

export interface ViewRule {
  name: RegExp;
  tell: (view: View, send: (event: string, payload?: object) => void) => void;
}

/** What the simulated phone offers to native modules. */
export interface Device {
  readonly system: "android" | "ios";
  readonly screen: Screen;
  readonly clock: Clock;
  readonly disk: Disk;
  /** The address of the simulated servers. */
  readonly origin: string;
  /** Sends an event to the app. */
  emit(event: string, body?: unknown): void;
  /** Notes what the app has made the phone do, so that tests can check it. */
  note(what: string): void;
  /** Records an error or a warning of the app. */
  report(error: string): void;
  /** Restarts the app's JavaScript. Rejects while the app is in the background. */
  reload(): Promise<void>;
  turn(position: "upright" | "across"): void;
  /** Calls `tell` when a native view with a matching name is first shown, so that the view can send events. */
  whenShown(name: RegExp, tell: ViewRule["tell"]): void;
  /** Called when something on the screen has changed. */
  redraw(): void;
}

/**
 * Simulates the native code of one package. Returns its modules, by the names under which the package looks for them.
 * `null` means that this phone lacks the module.
 */
export type NativeCode = (device: Device) => Record<string, object | null>;

/** For functions whose effect no test checks. */
export const nothing = () => {};
export const done = async () => {};

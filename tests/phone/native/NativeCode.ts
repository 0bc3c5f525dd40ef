import type { Clock } from "../Clock";
import type { View } from "../View";

/** What outlives an app that ends: its files, and what the system keeps for it under lock. */
export interface Disk {
  files: Map<string, Uint8Array | "folder">;
  secrets: Map<string, string>;
  /** The system has lost what unlocks the keychain that apps use when they name none. */
  hasLostKey?: boolean;
}

export interface Screen {
  width: number;
  height: number;
  /** What the system's bars and the screen's edges take. */
  insets: { top: number; right: number; bottom: number; left: number };
  /** Whether the system writes on its upper bar in white. */
  isBarLight: boolean;
}

export interface ViewRule {
  name: RegExp;
  tell: (view: View, send: (event: string, payload?: object) => void) => void;
}

/** The phone around an app, as native code finds it. */
export interface Device {
  readonly system: "android" | "ios";
  readonly screen: Screen;
  readonly clock: Clock;
  readonly disk: Disk;
  /** The server that plays the world outside. */
  readonly origin: string;
  /** Tells the app of something that happened on the phone. */
  emit(event: string, body?: unknown): void;
  /** Notes what the app had the phone do, for tests to look at. */
  note(what: string): void;
  /** Something that a phone would have in its log of errors. */
  report(error: string): void;
  /** Runs the app's JavaScript anew, which fails while nobody uses the app. */
  reload(): Promise<void>;
  turn(position: "upright" | "across"): void;
  /** What a native view of this name tells the app as soon as it is there. */
  whenShown(name: RegExp, tell: ViewRule["tell"]): void;
  /** What is on the screen has changed. */
  redraw(): void;
}

/**
 * The native side of one package: its modules by the names under which the package asks for them, each with what it
 * answers. A module that is `null` is missing on this phone, and the package does without it.
 */
export type NativeCode = (device: Device) => Record<string, object | null>;

/** For what a phone does and nobody looks at. */
export const nothing = () => {};
export const done = async () => {};

import type { HostPlugin, HostSystem } from "../../src/core/host/NativeHost";

/** A decision of the phone's user. Tests choose an outcome by its key. Developers press the button with its label. */
export interface Question {
  title: string;
  text?: string;
  /** A web page to show with the question. */
  pageAddress?: string;
  outcomes: Record<string, Outcome>;
}

export interface Outcome {
  label: string;
  happens?: () => void;
}

/** The parts of the simulated phone that `Methods` can use. */
export interface Phone {
  system: HostSystem;
  /** Sends an event to the app. */
  emit(methodname: string, fields?: Record<string, unknown>): void;
  /** Carries out the outcome that a test has chosen for the method, or asks the developer in the browser. */
  ask(methodName: string, question: Question): void;
  /** Shows a short note about what a real phone would have opened. */
  tell(text: string): void;
}

/** A call of an SDK in the phone's native code, such as the log. */
export interface PluginCall {
  plugin: HostPlugin;
  method: string;
  argument: unknown;
}

/** Handles a request that the app sends to the phone's native code. Results are sent back as events. */
type Method = (phone: Phone, list: string[], content: string | null) => void;
export type Methods = Record<string, Method>;

import type { HostPlugin, HostSystem } from "../../src/core/host/NativeHost";

/** What a person decides on the phone. Tests name the outcomes, people press their labels. */
export interface Question {
  title: string;
  text?: string;
  /** A page shown inside the question. */
  pageAddress?: string;
  outcomes: Record<string, Outcome>;
}

export interface Outcome {
  label: string;
  happens?: () => void;
}

/** The simulated phone, as its methods see it. */
export interface Phone {
  system: HostSystem;
  /** Sends an event to the app. */
  emit(methodname: string, fields?: Record<string, unknown>): void;
  /** Takes the outcome that is settled for the method, or asks whoever sits before the browser. */
  ask(methodName: string, question: Question): void;
  /** Shows for a moment what a real phone would have opened. */
  tell(text: string): void;
}

/** A call of one of the SDKs in the phone's own code. */
export interface PluginCall {
  plugin: HostPlugin;
  method: string;
  argument: unknown;
}

/** What the phone does when the app sends a request. It answers by events. */
type Method = (phone: Phone, list: string[], content: string | null) => void;
export type Methods = Record<string, Method>;

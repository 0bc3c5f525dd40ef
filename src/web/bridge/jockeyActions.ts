import type { RecordType } from "@/core/record";
import { type Caller, readMessage } from "./Caller";

/** An action that web pages request by its name. `params` is JSON, `callback` the page's function for the answer. */
export type JockeyAction = (caller: Caller, params: string | undefined, callback: string | undefined) => void;

export const jockeyActions = new Map<string, JockeyAction>();

/** Replaces an earlier action of the same name. */
export function registerJockeyAction(name: string, action: JockeyAction): void {
  jockeyActions.set(name, action);
}

/** Makes an action whose `params` are read as a record. If they can't be read, the page gets no answer. */
export function withParams<T>(
  type: RecordType<T>,
  action: (caller: Caller, params: T, callback: string | undefined) => void,
): JockeyAction {
  return (caller, text, callback) => {
    const params = readMessage(type, text);
    if (params) action(caller, params, callback);
  };
}

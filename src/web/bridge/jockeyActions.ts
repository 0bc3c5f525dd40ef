import type { RecordType } from "@/core/record";
import { type Caller, readMessage } from "./Caller";

/** What a page asks for by name. `params` is a JSON text, `callback` the page's function that wants the answer. */
export type JockeyAction = (caller: Caller, params: string | undefined, callback: string | undefined) => void;

export const jockeyActions = new Map<string, JockeyAction>();

/** A later action takes the place of an earlier one of the same name. */
export function registerJockeyAction(name: string, action: JockeyAction): void {
  jockeyActions.set(name, action);
}

/** An action that reads its params. What can't be read ends it without an answer. */
export function withParams<T>(
  type: RecordType<T>,
  action: (caller: Caller, params: T, callback: string | undefined) => void,
): JockeyAction {
  return (caller, text, callback) => {
    const params = readMessage(type, text);
    if (params) action(caller, params, callback);
  };
}

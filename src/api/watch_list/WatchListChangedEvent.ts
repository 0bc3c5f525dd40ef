/**
 * Fired after each change of the phone's watch list. With the actions "load", "merge" and "conflict", the user hasn't
 * changed the list themselves. The change came from the back-end or, if the action is "load", from a login or logout.
 */
export class WatchListChangedEvent {
  constructor(readonly action: "save" | "delete" | "resort" | "delete_all" | "load" | "merge" | "conflict") {}
}

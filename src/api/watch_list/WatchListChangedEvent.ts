/**
 * Fired after each change of the phone's watch list. "load", "merge" and "conflict" aren't the user's own changes: they
 * follow a reply of the back-end, and "load" also a login or logout.
 */
export class WatchListChangedEvent {
  constructor(readonly action: "save" | "delete" | "resort" | "delete_all" | "load" | "merge" | "conflict") {}
}

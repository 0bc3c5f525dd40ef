/**
 * Fired after each change of the phone's watch list. "load", "merge" and "conflict" are changes that came from the
 * back-end.
 */
export class WatchListChangedEvent {
  constructor(readonly action: "save" | "delete" | "resort" | "delete_all" | "load" | "merge" | "conflict") {}
}

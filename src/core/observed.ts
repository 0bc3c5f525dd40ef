import { makeAutoObservable } from "mobx";

interface ObservedOptions {
  /** Methods may be handed on without their object. */
  autoBind?: boolean;
  /** Getters of what nobody can follow, such as preferences: they read it each time. */
  unfollowed?: string[];
}

/**
 * Called at the end of a constructor: views follow the object's fields and getters from then on. A field is followed as
 * a whole, so that it is given a new list and not a changed one; a collection that is changed in place is made
 * observable itself. The first object of a class tells which fields all others have, too: one that only some
 * constructors set begins as `undefined`, said in so many words, as the build drops fields without a value.
 */
export function observed(object: object, { autoBind = false, unfollowed = [] }: ObservedOptions = {}): void {
  const exceptions = Object.fromEntries(unfollowed.map((name) => [name, false]));
  makeAutoObservable(object, exceptions, { deep: false, autoBind });
}

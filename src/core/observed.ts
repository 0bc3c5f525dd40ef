import { makeAutoObservable } from "mobx";

interface ObservedOptions {
  /** Binds all methods to the object, so that they can be passed on as callbacks. */
  autoBind?: boolean;
  /** Getters that read what MobX can't observe, such as preferences. Their values are never cached. */
  uncached?: string[];
}

/**
 * Makes an object's fields and getters observable by MobX. Call it at the end of the constructor. Only assignments are
 * observed: assign a new list instead of changing the old one, or make the collection itself observable.
 * MobX learns the names of the fields from the first object of a class. If some objects of the class set a field that
 * others don't, declare it with `= undefined`, because the build drops declarations without a value.
 */
export function observed(object: object, { autoBind = false, uncached = [] }: ObservedOptions = {}): void {
  const exceptions = Object.fromEntries(uncached.map((name) => [name, false]));
  makeAutoObservable(object, exceptions, { deep: false, autoBind });
}

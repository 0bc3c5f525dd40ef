import { Lifetime } from "@/core/Lifetime";
import { type PageState, usePageState } from "../navigation/usePageState";
import { Loader, type LoaderOptions } from "./Loader";

/** Creates a `Loader` for a page that needs no other state, and loads the value when the page opens. */
export function useLoader<T>(options: Omit<LoaderOptions<T>, "life">): Loader<T> {
  return usePageState(() => new LoadedPageState(options)).loader;
}

class LoadedPageState<T> implements PageState {
  readonly life = new Lifetime();
  readonly loader: Loader<T>;

  constructor(options: Omit<LoaderOptions<T>, "life">) {
    this.loader = new Loader({ life: this.life, ...options });
  }

  start(): void {
    this.loader.load();
  }
}

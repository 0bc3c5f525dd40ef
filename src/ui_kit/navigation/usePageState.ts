import { useEffect, useState } from "react";
import type { Lifetime } from "@/core/Lifetime";

/** A page's data and actions. */
export interface PageState {
  /** Called when the page opens. */
  start?(): void;
  /** Ends when the page closes. Timers, subscriptions and replies that must not outlive the page belong to it. */
  readonly life?: Lifetime;
}

/** Creates a page's state once, starts it when the page opens and ends its `life` when the page closes. */
export function usePageState<S extends object>(create: () => S & PageState): S {
  const [state] = useState(create);
  useEffect(() => {
    state.start?.();
    return () => state.life?.end();
  }, [state]);
  return state;
}

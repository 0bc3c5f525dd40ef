import { useEffect, useState } from "react";

/** What a page knows and does. It works from `start` to `dispose`. */
export interface PageState {
  start?(): void;
  dispose?(): void;
}

/** The state of one shown page: made once, started when the page shows, disposed of when it goes. */
export function usePageState<S extends object>(create: () => S & PageState): S {
  const [state] = useState(create);
  useEffect(() => {
    state.start?.();
    return () => state.dispose?.();
  }, [state]);
  return state;
}

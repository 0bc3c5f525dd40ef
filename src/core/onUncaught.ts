type Listener = (error: unknown) => void;

/** The global of React Native's engine Hermes. React Native's own declaration lacks this function. */
declare const HermesInternal:
  | {
      enablePromiseRejectionTracker?(options: {
        allRejections: boolean;
        onUnhandled: (id: number, error: unknown) => void;
      }): void;
    }
  | undefined;

/** Calls `listener` with each uncaught error and, except in development builds, each unhandled promise rejection. */
export function onUncaught(listener: Listener): void {
  const handle = ErrorUtils.getGlobalHandler();
  ErrorUtils.setGlobalHandler((error, isFatal) => {
    listener(error);
    handle(error, isFatal);
  });
  // Hermes has only one tracker of rejected promises. In development builds it isn't replaced here, because React
  // Native uses it to show the errors on the screen.
  if (__DEV__ || typeof HermesInternal === "undefined") return;
  HermesInternal.enablePromiseRejectionTracker?.({ allRejections: true, onUnhandled: (_, error) => listener(error) });
}

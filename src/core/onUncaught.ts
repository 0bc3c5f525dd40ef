type Listener = (error: unknown) => void;

/** What React Native and its engine bring, and don't declare. */
declare const ErrorUtils: {
  getGlobalHandler(): (error: unknown, isFatal?: boolean) => void;
  setGlobalHandler(handler: (error: unknown, isFatal?: boolean) => void): void;
};
declare const HermesInternal:
  | {
      enablePromiseRejectionTracker?(options: {
        allRejections: boolean;
        onUnhandled: (id: number, error: unknown) => void;
      }): void;
    }
  | undefined;

/** Hears of errors that nobody has caught, and of promises that fail while nobody awaits them. */
export function onUncaught(listener: Listener): void {
  const handle = ErrorUtils.getGlobalHandler();
  ErrorUtils.setGlobalHandler((error, isFatal) => {
    listener(error);
    handle(error, isFatal);
  });
  // Development builds show these themselves, and there is one tracker.
  if (__DEV__ || typeof HermesInternal === "undefined") return;
  HermesInternal.enablePromiseRejectionTracker?.({ allRejections: true, onUnhandled: (_, error) => listener(error) });
}

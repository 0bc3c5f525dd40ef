/** Calls `listener` with each uncaught error and each unhandled promise rejection. */
export function onUncaught(listener: (error: unknown) => void): void {
  addEventListener("error", ({ error }) => listener(error));
  addEventListener("unhandledrejection", ({ reason }) => listener(reason));
}

/** Hears of errors that nobody has caught, and of promises that fail while nobody awaits them. */
export function onUncaught(listener: (error: unknown) => void): void {
  addEventListener("error", ({ error }) => listener(error));
  addEventListener("unhandledrejection", ({ reason }) => listener(reason));
}

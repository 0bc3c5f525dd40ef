import { isAndroid } from "@/core/host/host";

/**
 * Makes the browser's back button and the key Escape work as the phone's back key. The history always has one extra
 * entry, because the button would otherwise leave the app. The button may leave the app all the same, because browsers
 * skip entries that a script has added without a tap by the user.
 */
export function listenToBackKey(handle: () => boolean): () => void {
  const stepAhead = () => history.pushState({ isAhead: true }, "");
  const onBack = () => {
    if (history.state?.isAhead) return;
    if (handle()) stepAhead();
    else exitApp();
  };
  const onEscape = (event: KeyboardEvent) => {
    if (event.key === "Escape") handle();
  };
  if (!history.state?.isAhead) stepAhead();
  window.addEventListener("popstate", onBack);
  window.addEventListener("keydown", onEscape);
  return () => {
    window.removeEventListener("popstate", onBack);
    window.removeEventListener("keydown", onEscape);
  };
}

/** Closes the app on a simulated Android phone, by showing an empty page. An iOS app can't close itself. */
export function exitApp(): void {
  if (isAndroid) location.replace("about:blank");
}

import { isAndroid } from "@/core/host/host";

/**
 * The browser's back button plays the system's back key. One entry of the history lies always ahead of the
 * page's own, for the button to take away.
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

/** An app that has been left shows an empty page. On iOS an app can't end itself. */
export function exitApp(): void {
  if (isAndroid) location.replace("about:blank");
}

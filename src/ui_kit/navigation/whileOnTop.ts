import type { PageHandle } from "./PageHandle";

/**
 * Calls `begin` when the page is on top, and `end` when another page covers it. For settings of the whole screen, such
 * as the status bar. Returns a function that calls `end` for the last time.
 */
export function whileOnTop(page: PageHandle, begin: () => void, end: () => void): () => void {
  if (page.isOnTop()) begin();
  const endings = [page.onCovered(end), page.onUncovered(begin), end];
  return () => {
    for (const ending of endings) ending();
  };
}

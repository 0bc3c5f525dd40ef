import type { PageHandle } from "./PageHandle";

/**
 * Calls `begin` when the page is on top, and `end` when it no longer is. The returned function stops this, and calls
 * `end`.
 */
export function whileOnTop(page: PageHandle, begin: () => void, end: () => void): () => void {
  if (page.isOnTop()) begin();
  const endings = [page.onCovered(end), page.onUncovered(begin), end];
  return () => {
    for (const ending of endings) ending();
  };
}

import type { PageHandle } from "./PageHandle";

/**
 * Calls `begin` whenever the page comes to the top, and `end` when it no longer is. The returned function ends this,
 * and calls `end` once more.
 */
export function whileOnTop(page: PageHandle, begin: () => void, end: () => void): () => void {
  if (page.isOnTop()) begin();
  const endings = [page.onCovered(end), page.onUncovered(begin), end];
  return () => {
    for (const ending of endings) ending();
  };
}

import type { PageHandle } from "./PageHandle";

/**
 * Calls `begin` when the page is on top, now or later, and `end` when another page covers it. The returned function
 * stops this, and calls `end` too.
 */
export function whileOnTop(page: PageHandle, begin: () => void, end: () => void): () => void {
  if (page.isOnTop()) begin();
  const endings = [page.onCovered(end), page.onUncovered(begin), end];
  return () => {
    for (const ending of endings) ending();
  };
}

import type { PageHandle } from "./PageHandle";

/** For what concerns the whole screen: it begins and ends with the page's time on top. Returns what ends it for good. */
export function whileOnTop(page: PageHandle, begin: () => void, end: () => void): () => void {
  if (page.isOnTop()) begin();
  const endings = [page.onCovered(end), page.onUncovered(begin), end];
  return () => {
    for (const ending of endings) ending();
  };
}

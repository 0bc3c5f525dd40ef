import { useState } from "react";

/** Returns a function that runs one refresh at a time, and whether a refresh is running. */
export function useRefreshing(onRefresh: (() => Promise<unknown>) | undefined) {
  const [isRefreshing, setIsRefreshing] = useState(false);
  const refresh = async () => {
    if (isRefreshing) return;
    setIsRefreshing(true);
    try {
      await onRefresh?.();
    } finally {
      setIsRefreshing(false);
    }
  };
  return { isRefreshing, refresh };
}

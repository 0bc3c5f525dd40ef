import { useState } from "react";

/** Runs one refresh at a time and tells while it lasts. */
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

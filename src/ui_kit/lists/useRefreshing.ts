import { useState } from "react";
import { untilCaptcha } from "@/core/net/captcha";

/** Returns a function that runs one refresh at a time, and whether a refresh is running. */
export function useRefreshing(onRefresh: (() => Promise<unknown>) | undefined) {
  const [isRefreshing, setIsRefreshing] = useState(false);
  const refresh = async () => {
    if (isRefreshing) return;
    setIsRefreshing(true);
    try {
      if (onRefresh) await untilCaptcha(onRefresh());
    } finally {
      setIsRefreshing(false);
    }
  };
  return { isRefreshing, refresh };
}

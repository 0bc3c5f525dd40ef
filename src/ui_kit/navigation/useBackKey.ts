import { useEffect } from "react";
import { dialogLayer } from "../dialog/DialogLayer";
import { toast } from "../dialog/toast";
import { listenToBackKey } from "./backKey";
import { pageStack } from "./PageStack";

/**
 * Passes the back key to the topmost dialog, or else to the page on top. If neither handles the key, the page closes.
 * On the lowest page, the system handles the key.
 */
export function useBackKey(): void {
  useEffect(() => listenToBackKey(pressBack), []);
}

function pressBack(): boolean {
  toast.userActed();
  const top = pageStack.top;
  if (dialogLayer.takesBack() || top?.takesBack()) return true;
  if (pageStack.open.length < 2) return false;
  top?.close();
  return true;
}

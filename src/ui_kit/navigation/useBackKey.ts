import { useEffect } from "react";
import { userActed } from "@/core/net/captcha";
import { dialogLayer } from "../dialog/DialogLayer";
import { toast } from "../dialog/toast";
import { listenToBackKey } from "./backKey";
import { pageStack } from "./PageStack";

/**
 * Passes the back key to the topmost dialog, or else to the page on top. The system handles the key if the lowest page
 * doesn't.
 */
export function useBackKey(): void {
  useEffect(() => listenToBackKey(pressBack), []);
}

export function pressBack(): boolean {
  toast.userActed();
  userActed();
  return dialogLayer.takesBack() || pageStack.goBack();
}

import { showToast } from "@/ui_kit/dialog/toast";
import { watchListStore } from ".";

/** Takes a fund off the user's watch list. One that the user holds stays there, which is told. */
export function unwatch(code: string): boolean {
  const isRemoved = watchListStore.remove(code);
  if (!isRemoved) showToast("持仓基金不可删除");
  return isRemoved;
}

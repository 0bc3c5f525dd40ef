import { watchListStore } from "@/api/watch_list";
import { showToast } from "@/ui_kit/dialog/toast";

/** Removes a fund from the watch list. A fund that the user holds stays there, and a toast says so. */
export function unwatch(code: string): boolean {
  const isRemoved = watchListStore.remove(code);
  if (!isRemoved) showToast("持仓基金不可删除");
  return isRemoved;
}

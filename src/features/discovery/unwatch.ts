import { watchListStore } from "@/api/watch_list";
import { showToast } from "@/ui_kit/dialog/toast";

/** Takes a fund off the user's watch list. One that the user holds stays there, which is told. */
export function unwatch(code: string): boolean {
  const isRemoved = watchListStore.remove(code);
  if (!isRemoved) showToast("持仓基金不可删除");
  return isRemoved;
}

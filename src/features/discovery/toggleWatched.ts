import { watchListStore } from "@/api/watch_list";
import { showToast } from "@/ui_kit/dialog/toast";

/** Puts a fund on the user's watch list, or takes it off. */
export function toggleWatched({ code = "", name }: { code?: string; name?: string }): void {
  if (!watchListStore.contains(code)) watchListStore.add({ code, name });
  else if (!watchListStore.remove(code)) showToast("持仓基金不可删除");
}

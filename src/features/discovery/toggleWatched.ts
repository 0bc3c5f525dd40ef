import { watchListStore } from "@/api/watch_list";
import { unwatch } from "./unwatch";

/** Puts a fund on the user's watch list, or takes it off. */
export function toggleWatched({ code = "", name }: { code?: string; name?: string }): void {
  if (watchListStore.contains(code)) unwatch(code);
  else watchListStore.add({ code, name });
}

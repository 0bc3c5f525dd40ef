/*
 * Toggles a fund's place in the shared watch list store and reports which way it went. What the
 * store contains at the time of the call decides the direction, and only an addition goes on to
 * the reward task.
 */
import { watchListStore } from "@/api/watch_list";
import { Analytics } from "@/core/Analytics";
import { finishRewardTask } from "@/core/store/rewardTasks";
import { unwatch } from "@/features/discovery";
import { showAlertDialog } from "@/ui_kit/dialog/alerts";
import { openRewardMall } from "@/web/webPages";
import type { FundShown } from "../FundShown";

/** Puts the fund on the user's watch list, or takes it off. */
export async function toggleWatchList({ code, name }: FundShown): Promise<void> {
  if (watchListStore.contains(code)) {
    Analytics.onEvent("FundDetailRmoveFromWatchListClick", { code });
    unwatch(code);
    return;
  }
  Analytics.onEvent("FundDetailAddToWatchListClick", { code });
  watchListStore.add({ code, name });
  // No dialog appears if the task call resolves to a falsy value.
  if (await finishRewardTask("自选")) tellReward();
}

function tellReward(): void {
  showAlertDialog("添加自选任务完成,恭喜您获得10沐可", {
    leftText: "我知道了",
    rightText: "去看看",
    onRight: openRewardMall,
  });
}

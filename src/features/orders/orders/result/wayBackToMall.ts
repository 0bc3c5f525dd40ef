import { OrderType } from "@/api/trade/orders";
import { SharedPrefsStore } from "@/core/store/appStores";
import { finishRewardTask } from "@/core/store/rewardTasks";
import { sessionStore } from "@/core/store/SessionStore";
import { showRewardMallBackBar } from "./rewardMallBackBar";

/** The orders for which the reward mall has tasks. `word` occurs in the titles of these tasks. */
const tasks: Record<number, { word: string; flag: string; bottomOffset: number }> = {
  [OrderType.plan]: { word: "定投", flag: "SHOW_TASK_AIP", bottomOffset: 50 },
  [OrderType.purchase]: { word: "交易", flag: "SHOW_TASK_TRADE", bottomOffset: 65 },
};

/**
 * If the order has fulfilled a task of the reward mall, shows a button that leads back to the mall. Does this only once
 * for each kind of task.
 */
export async function showWayBackToMall(orderType: number | undefined, isStillThere: () => boolean): Promise<void> {
  const task = tasks[orderType ?? -1];
  const { user } = sessionStore;
  if (!task || !user) return;
  const flag = `${task.flag}_${user.uid}`;
  if ((await SharedPrefsStore.getString(flag)) || !(await finishRewardTask(task.word))) return;
  await SharedPrefsStore.putString(flag, "s");
  if (isStillThere()) showRewardMallBackBar({ bottomOffset: task.bottomOffset });
}

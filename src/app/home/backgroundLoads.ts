import { dictionaryApi } from "@/api/user/dictionary";
import { DefaultActivityVO, membershipApi } from "@/api/user/membership";
import { debugPrint } from "@/core/log";
import { appUtilsStore, SharedPrefsStore } from "@/core/store/appStores";
import { saveGreyScreen } from "@/core/store/preferences";
import { sessionStore } from "@/core/store/SessionStore";
import { storeRecord } from "@/core/store/storedRecord";
import { isNotEmptyString } from "@/core/text";

/** Stores the reward tasks, so that other pages can congratulate the user when they finish one. */
export async function loadRewardTaskList(): Promise<void> {
  const { generation } = sessionStore;
  const detail = await membershipApi.getMemberDetail().catch(() => undefined);
  const tasks = detail?.memberTasks ?? [];
  if (tasks.length === 0 || generation !== sessionStore.generation) return;
  await SharedPrefsStore.saveTaskList(
    tasks.map(({ taskTitle = null, taskStatus = null }) => `${taskTitle}|${taskStatus}`),
  );
}

/**
 * Stores whether the first tab is grey when the app starts next. The back-end's title for shared funds has no effect,
 * because `appUtilsStore` doesn't store it.
 */
export async function loadDictionary(): Promise<void> {
  const dictionary = await dictionaryApi.getDictionary().catch(() => undefined);
  if (!dictionary) return;
  const { shareMinFundTitle, greyScreenSwitch } = dictionary;
  if (isNotEmptyString(shareMinFundTitle)) appUtilsStore.save({ ...appUtilsStore.read(), shareMinFundTitle });
  if (greyScreenSwitch !== undefined) saveGreyScreen(greyScreenSwitch);
}

export async function loadDefaultActivity(): Promise<void> {
  try {
    storeRecord("qlo_base_activity_config", DefaultActivityVO, await membershipApi.getDefaultActivity());
  } catch (error) {
    debugPrint(`获取基础配置异常！${(error as Error).message}`);
  }
}

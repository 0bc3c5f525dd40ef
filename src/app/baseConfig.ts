import {
  AdSlotItemVO,
  ConfigTabVO,
  configurationApi,
  DiscoverTabsVO,
  EntranceItemVO,
  type EntranceListVO,
  FloatIconVO,
  type GlobalConfigVO,
  GoalWinConfigVO,
  KeyModulesConfigVO,
  TotalFundsConfigVO,
} from "@/api/user/configuration";
import { AppVersionInfo } from "@/core/device/identity";
import { eventBus } from "@/core/EventBus";
import { BaseConfigEvent } from "@/core/events";
import { debugPrint } from "@/core/log";
import { InfosecConfigVO } from "@/core/net/nativeRoute";
import { needsCaptcha } from "@/core/net/Outcome";
import { jsonObject, list } from "@/core/record";
import { transferData } from "@/core/store/preferences";
import { type StoredKind, storeRecord } from "@/core/store/storedRecord";
import { isNotEmptyString } from "@/core/text";
import { currentTime, parseDateTime } from "@/core/time";
import { refreshOnboardingConfig } from "./onboarding/onboardingConfig";

/** In milliseconds. The tabs read the stored configuration this long after the request, even without a reply. */
const INIT_STATE_AFTER = 1_500;

/** Whether a part of the last request for the configuration has failed. */
let hasFailed = false;

/**
 * Loads the configuration of the tabs, the web pages and the network, and stores each part as JSON in the preferences.
 * The rest of the app reads the stored parts, so that it needn't wait for the request.
 */
export async function loadBaseConfig(): Promise<void> {
  hasFailed = false;
  refreshOnboardingConfig();
  const answered = await Promise.all([isAnswered(loadPlainBaseConfig), isAnswered(loadKeyedBaseConfig)]);
  hasFailed = answered.includes(false);
}

/** Loads the configuration again if the last request for it failed. */
export function catchUpOnBaseConfig(): void {
  if (hasFailed) loadBaseConfig();
}

async function isAnswered(load: () => Promise<void>): Promise<boolean> {
  try {
    await load();
    return true;
  } catch (error) {
    debugPrint(`获取基础配置异常！${(error as Error).message}`);
    // After a closed captcha, a return to the app doesn't send the request again, because the captcha would open again.
    return needsCaptcha(error);
  }
}

async function loadPlainBaseConfig(): Promise<void> {
  keepPlainBlocks(await configurationApi.getGlobalConfig());
}

async function loadKeyedBaseConfig(): Promise<void> {
  const { version } = await AppVersionInfo.load();
  const tellListeners = () => eventBus.fire(new BaseConfigEvent());
  const sentAt = Date.now();
  setTimeout(tellListeners, INIT_STATE_AFTER);
  keepKeyedBlocks(await configurationApi.getHomeGlobalConfig(), version);
  if (Date.now() - sentAt >= INIT_STATE_AFTER) tellListeners();
}

function keepPlainBlocks({ splashVideoConfig, placementConfig, goalWin }: GlobalConfigVO): void {
  if (splashVideoConfig) keep("videoList", jsonObject, splashVideoConfig);
  if (placementConfig) keep("placement", jsonObject, placementConfig);
  if (goalWin) keep("goalwinobj", GoalWinConfigVO, goalWin);
}

/** Stores the parts of the reply. Missing parts are deleted, except `infosec`, which configures the network. */
function keepKeyedBlocks(config: GlobalConfigVO, version: string): void {
  const keepEntrances = (name: string, block: EntranceListVO | undefined) => {
    if (block?.list.length) keep(name, list(EntranceItemVO), filterBannerItems(block.list, version));
    else forget(name);
  };
  keepEntrances("discoverBanner", config.discoverBlock);
  keepEntrances("homeTabBanner", config.homeBlock);
  keepEntrances("myBanner", config.myBlock);
  keepEntrances("homeBanner_leftBanner", config.homeActivityLeftBlock);
  keepEntrances("homeBanner_rightWidget", config.homeActivityRightBlock);
  keepOrForget("homeTab_adSlot_Fund", list(AdSlotItemVO), config.homeAdSlotItems);
  keepOrForget("discover_financial", list(ConfigTabVO), config.basicFinancialTabs);
  keepOrForget("discover_tabs_name", DiscoverTabsVO, config.discoverTabsName);
  keepOrForget("home_float", FloatIconVO, config.homeFloat);
  keepOrForget("totalfunds", TotalFundsConfigVO, config.totalFundsConfig);
  keepOrForget("new_keymodules", KeyModulesConfigVO, config.keyModules);
  if (config.infosec) keep("infosec", InfosecConfigVO, config.infosec);
}

function keepOrForget<T>(name: string, kind: StoredKind<T>, value: T | undefined): void {
  const isEmpty = value === undefined || (Array.isArray(value) && value.length === 0);
  if (isEmpty) forget(name);
  else keep(name, kind, value);
}

function keep<T>(name: string, kind: StoredKind<T>, value: T): void {
  storeRecord(`qlo_baseConfig_${name}`, kind, value);
}

function forget(name: string): void {
  transferData.remove(`qlo_baseConfig_${name}`);
}

/** Returns the items that haven't ended and that this version of the app may show. */
export function filterBannerItems(items: EntranceItemVO[], version: string): EntranceItemVO[] {
  return items.filter((item) => !hasEnded(item) && !item.notShowVersion.includes(version));
}

/** An item without an end date, or with an unreadable one, never ends. */
function hasEnded({ showDateEnd }: EntranceItemVO): boolean {
  const end = isNotEmptyString(showDateEnd) ? parseDateTime(showDateEnd) : undefined;
  return end !== undefined && end.getTime() <= currentTime();
}

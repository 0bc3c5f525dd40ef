import { configurationApi } from "@/api/user/configuration";
import { addresses } from "@/core/config/addresses";
import { debugPrint } from "@/core/log";
import { list, type RecordOf, record, text, truth } from "@/core/record";
import { transferData } from "@/core/store/preferences";
import { readStoredRecord, storeRecord } from "@/core/store/storedRecord";
import { pause } from "@/core/time";

/** The back-end's texts for the introduction, and whether the introduction is shown at all. */
export const OnboardingConfigVO = record({
  /** One text for each page, as "first part of the heading|second part|description". */
  titleList: list(text).or([]),
  showVersion: text,
  isShow: truth,
});
export type OnboardingConfigVO = RecordOf<typeof OnboardingConfigVO>;

const KNOWN = "qlo_onboard_config";
/** In milliseconds. How long the app's start waits for the configuration of the introduction. */
const LONGEST_WAIT = 800;

/**
 * Completes with the stored configuration. If none is stored, the configuration is requested. If the reply takes too
 * long, the app starts without the introduction.
 */
export async function onboardingConfig(): Promise<OnboardingConfigVO | undefined> {
  return knownOnboardingConfig() ?? Promise.race([refreshOnboardingConfig(), pause(LONGEST_WAIT)]);
}

export function knownOnboardingConfig(): OnboardingConfigVO | undefined {
  return readStoredRecord(KNOWN, OnboardingConfigVO);
}

export async function refreshOnboardingConfig(): Promise<OnboardingConfigVO | undefined> {
  try {
    const { data } = await configurationApi.fetchRemoteJson(addresses.onboardingConfig);
    const config = OnboardingConfigVO.read(data);
    storeRecord(KNOWN, OnboardingConfigVO, config);
    return config;
  } catch (error) {
    debugPrint(`_getConfigJson: ${(error as Error).message}`);
    return undefined;
  }
}

/** Whether to show the introduction. Each version of it is shown only once. */
export function isToBeShown({ isShow, showVersion }: OnboardingConfigVO): boolean {
  return isShow === true && !transferData.read(shownKey(showVersion), false);
}

export function rememberShown({ showVersion }: OnboardingConfigVO): void {
  transferData.write(shownKey(showVersion), true);
}

const shownKey = (version: string | undefined) => `has_onboard_version_${version}`;

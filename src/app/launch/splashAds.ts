import { launchApi, SplashAdVO } from "@/api/market/launch";
import { debugPrint } from "@/core/log";
import { transferData } from "@/core/store/preferences";
import { readStoredRecord, storeRecord } from "@/core/store/storedRecord";
import { isNotEmptyString } from "@/core/text";
import { currentTime } from "@/core/time";
import { prefetchImage } from "@/ui_kit/pictures/prefetchImage";

/** The key of the stored advert that is shown when the app starts. */
const NOW = "now_splash_data";
/** The key of a stored advert whose time hasn't begun yet. */
const FUTURE = "future_splash_data";

/** Returns the advert to show now. It is always a stored one, so that the app's start doesn't wait for the network. */
export function loadSplashAd(): SplashAdVO | undefined {
  const advert = readStoredRecord(NOW, SplashAdVO);
  return advert?.beginStatus === "EFFECTIV_ING" && isInItsTime(advert) ? advert : undefined;
}

/** Loads and stores the advert for the next start of the app, with its picture. */
export async function prepareNextAdvert(): Promise<void> {
  await refreshSplashAds();
  const picture = loadSplashAd()?.beginImg;
  if (picture) await prefetchImage(picture);
}

export async function refreshSplashAds(): Promise<void> {
  dropEnded();
  promoteWaiting();
  try {
    const adverts = await launchApi.getBeginPage();
    if (adverts.length === 0) transferData.write(NOW, "");
    for (const advert of adverts) keep(advert);
  } catch (error) {
    debugPrint(`error: ${(error as Error).message}`);
  }
}

function dropEnded(): void {
  const { endTime } = readStoredRecord(NOW, SplashAdVO) ?? {};
  if (endTime !== undefined && endTime < currentTime()) transferData.write(NOW, "");
}

/** Makes the waiting advert the current one once its time has begun. */
function promoteWaiting(): void {
  const waiting = readStoredRecord(FUTURE, SplashAdVO);
  if (!waiting || (waiting.startTime ?? 0) > currentTime()) return;
  transferData.write(FUTURE, "");
  if (isInItsTime(waiting)) storeRecord(NOW, SplashAdVO, { ...waiting, beginStatus: "EFFECTIV_ING" });
}

function keep(advert: SplashAdVO): void {
  if (!isNotEmptyString(advert.beginImg)) return;
  if (advert.beginStatus === "EFFECTIV_ING") storeRecord(NOW, SplashAdVO, advert);
  if (advert.beginStatus === "WAIT_EFFECT") storeRecord(FUTURE, SplashAdVO, advert);
}

function isInItsTime({ startTime, endTime }: SplashAdVO): boolean {
  const now = currentTime();
  return startTime !== undefined && endTime !== undefined && startTime <= now && now < endTime;
}

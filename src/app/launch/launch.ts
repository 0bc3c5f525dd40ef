import { Analytics } from "@/core/Analytics";
import { NativeBridgeApi } from "@/core/host/NativeBridgeApi";
import { startLocalWebServer } from "@/core/localWeb/localWebServer";
import {
  readAgreedPolicy,
  readAgreedPolicyNumber,
  readNewPolicyNumber,
  readPolicyRefresh,
} from "@/core/store/preferences";
import { afterPaint } from "@/ui_kit/layout/afterPaint";
import { loadBaseConfig } from "../baseConfig";
import { isToBeShown, knownOnboardingConfig } from "../onboarding/onboardingConfig";
import { loadSplashAd } from "./splashAds";

/** In milliseconds. Delays the request for new configuration until the next page is on the screen. */
const AFTER_NEXT_PAGE = 300;

/** Whether there are new privacy terms to agree to. */
export function hasPolicyChanged(): boolean {
  return readPolicyRefresh() && readAgreedPolicyNumber() < readNewPolicyNumber();
}

/**
 * Starts the services for statistics and push messages. Call it only after the user has agreed to the privacy terms.
 */
export function startReporting(): void {
  NativeBridgeApi.tell("goRegisterUmeng", null, "_registerUmeng() error: ");
  Analytics.initAppLog();
}

export function fetchConfigForLater(): void {
  afterPaint(() => setTimeout(loadBaseConfig, AFTER_NEXT_PAGE));
}

/**
 * Returns "HomePage" if the launch page has nothing to ask or to show. The services that the launch page would have
 * started are then started here.
 */
export function pageAtStart(): "HomePage" | "LaunchPage" {
  return enterAtOnce() ? "HomePage" : "LaunchPage";
}

function enterAtOnce(): boolean {
  if (!readAgreedPolicy() || hasPolicyChanged() || loadSplashAd()) return false;
  const introduction = knownOnboardingConfig();
  if (!introduction || isToBeShown(introduction)) return false;
  startReporting();
  startLocalWebServer();
  fetchConfigForLater();
  return true;
}

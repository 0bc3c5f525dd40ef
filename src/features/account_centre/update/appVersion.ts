import { type AppVersionVO, versionApi } from "@/api/market/version";
import { AppVersionInfo } from "@/core/device/identity";
import { isAndroid } from "@/core/host/host";
import { debugPrint } from "@/core/log";
import {
  POLICY_AT_FIRST_CONSENT,
  readAgreedPolicyNumber,
  saveAgreedPolicyNumber,
  saveNewPolicyNumber,
  savePolicyRefresh,
} from "@/core/store/preferences";
import { isPromptDue } from "./promptTimes";
import { showUpdateDialog } from "./UpdateDialog";

/** Asks for the newest version: offers it, and notes whether the privacy policy has changed since the consent. */
export async function checkAppVersion(): Promise<void> {
  try {
    const { buildNumber } = await AppVersionInfo.load();
    const newest = await versionApi.getAppVersion(isAndroid ? "ANDROID" : "IOS", buildNumber);
    if (isNewer(newest, buildNumber) && (isForced(newest) || isPromptDue())) showUpdateDialog(newest);
    notePolicy(newest.agreePolicyVersion ?? 0);
  } catch (error) {
    debugPrint(`checkAppVersion: ${(error as Error).message}`);
  }
}

function isNewer({ buildNumber }: AppVersionVO, ownBuildNumber: string): boolean {
  return integerOf(buildNumber) > integerOf(ownBuildNumber);
}

function isForced({ isRequire }: AppVersionVO): boolean {
  if (isRequire === undefined) throw new Error("The reply doesn't say whether the update is required");
  return isRequire <= 0;
}

function integerOf(text: string): number {
  if (!/^\d+$/.test(text)) throw new Error("A build number is no integer");
  return Number(text);
}

/** The launch page asks again for the consent when the policy has changed since the last one. */
function notePolicy(current: number): void {
  if (current <= 0) return;
  saveNewPolicyNumber(current);
  const agreed = readAgreedPolicyNumber();
  savePolicyRefresh(agreed < current);
  if (agreed === POLICY_AT_FIRST_CONSENT && agreed >= current) saveAgreedPolicyNumber(current);
}

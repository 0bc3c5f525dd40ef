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
import { toastFailure } from "@/ui_kit/dialog/alerts";
import { showToast } from "@/ui_kit/dialog/toast";
import { decrementUpdatePromptCount, isPromptDue } from "./promptTimes";
import { showUpdateDialog } from "./UpdateDialog";

/** Offers an update if it is required or due. Also stores whether the user has to consent to a new privacy policy. */
export async function checkAppVersion(): Promise<void> {
  try {
    const { newest, isNewer } = await findNewest();
    if (isNewer && (isForced(newest) || isPromptDue())) showUpdateDialog(newest, decrementUpdatePromptCount);
    notePolicy(newest.agreePolicyVersion ?? 0);
  } catch (error) {
    debugPrint(`checkAppVersion: ${(error as Error).message}`);
  }
}

/** Looks for an update at the user's request. Their answer doesn't delay the next automatic offer. */
export async function checkAppVersionForUser(): Promise<void> {
  try {
    const { newest, isNewer } = await findNewest();
    if (isNewer) showUpdateDialog(newest);
    else showToast("当前版本已是最新");
    notePolicy(newest.agreePolicyVersion ?? 0);
  } catch (error) {
    debugPrint(`checkAppVersionForUser: ${(error as Error).message}`);
    toastFailure(error);
  }
}

async function findNewest(): Promise<{ newest: AppVersionVO; isNewer: boolean }> {
  const { buildNumber } = await AppVersionInfo.load();
  const newest = await versionApi.getAppVersion(isAndroid ? "ANDROID" : "IOS", buildNumber);
  return { newest, isNewer: integerOf(newest.buildNumber) > integerOf(buildNumber) };
}

function isForced({ isRequire }: AppVersionVO): boolean {
  if (isRequire === undefined) throw new Error("The reply doesn't say whether the update is required");
  return isRequire <= 0;
}

function integerOf(text: string): number {
  if (!/^\d+$/.test(text)) throw new Error("A build number is no integer");
  return Number(text);
}

/** Stores whether the privacy policy has changed. If so, `LaunchPage` asks for a new consent at the next start. */
function notePolicy(current: number): void {
  if (current <= 0) return;
  saveNewPolicyNumber(current);
  const agreed = readAgreedPolicyNumber();
  savePolicyRefresh(agreed < current);
  if (agreed === POLICY_AT_FIRST_CONSENT && agreed >= current) saveAgreedPolicyNumber(current);
}

import { collectDeviceIdentity, ensureAppUuid, readAppUuid } from "@/core/device/identity";
import { debugPrint } from "@/core/log";
import { appUtilsStore } from "@/core/store/appStores";
import { readAgreedPolicy, transferData } from "@/core/store/preferences";
import { registerRecordAdapters } from "@/core/store/recordAdapters";
import { sessionStore } from "@/core/store/SessionStore";

let tellReady: () => void;
const databaseReady = new Promise<void>((resolve) => {
  tellReady = resolve;
});

/** Completes once the session and the preferences can be read, or never if the preferences can't be opened. */
export function whenDatabaseReady(): Promise<void> {
  return databaseReady;
}

export async function openStores(): Promise<void> {
  registerRecordAdapters();
  try {
    // If the store for secrets fails, the login is lost when the app ends, but everything else works.
    await Promise.all([
      transferData.init(),
      sessionStore.open().catch(printFailure),
      openAppUtils().catch(printFailure),
    ]);
    restoreSession();
    identifyDevice();
    tellReady();
    debugPrint("-----数据库初始化成功------");
  } catch (error) {
    printFailure(error);
  }
}

function printFailure(error: unknown): void {
  debugPrint(`数据库初始化失败: ${(error as Error).message}`);
}

/** Restores the login, but not that of an earlier installation, which iOS keeps when an app is deleted. */
function restoreSession(): void {
  const isNewInstallation = readAppUuid() === "";
  if (isNewInstallation) sessionStore.persistToken("");
  sessionStore.restore();
}

function identifyDevice(): void {
  ensureAppUuid();
  const agreed = readAgreedPolicy();
  debugPrint(`是否已经完成隐私合规弹框展示=>${agreed}`);
  if (agreed) collectDeviceIdentity().catch(printFailure);
}

async function openAppUtils(): Promise<void> {
  await appUtilsStore.open();
  if (appUtilsStore.read()) return;
  debugPrint("-----appUtilsSingle初始化------");
  appUtilsStore.save({ firstSplash: true, firstLogin: true, loginUserNames: "" });
}

import { collectDeviceIdentity, ensureAppUuid } from "@/core/device/identity";
import { debugPrint } from "@/core/log";
import { appUtilsStore } from "@/core/store/appStores";
import { readAgreedPolicy, transferData } from "@/core/store/preferences";
import { registerRecordAdapters } from "@/core/store/recordAdapters";
import { sessionStore } from "@/core/store/SessionStore";

let markReady: () => void;
const databaseReady = new Promise<void>((resolve) => {
  markReady = resolve;
});

/** Completes once the session's token and the preferences can be read; never when they can't be opened. */
export function whenDatabaseReady(): Promise<void> {
  return databaseReady;
}

export async function openStores(): Promise<void> {
  registerRecordAdapters();
  openAppUtils().catch(printFailure);
  try {
    await Promise.all([openSession(), openPreferences()]);
    markReady();
    debugPrint("-----数据库初始化成功------");
  } catch (error) {
    printFailure(error);
  }
}

function printFailure(error: unknown): void {
  debugPrint(`数据库初始化失败: ${(error as Error).message}`);
}

async function openSession(): Promise<void> {
  await sessionStore.open();
  sessionStore.restore();
  debugPrint("Authorization init change: ");
}

async function openPreferences(): Promise<void> {
  await transferData.init();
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

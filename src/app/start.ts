import { useEffect } from "react";
import { Analytics } from "@/core/Analytics";
import { NativeLogChannel } from "@/core/appLog";
import { AppVersionInfo, collectDeviceIdentity, ensureAppUuid } from "@/core/device/identity";
import { debugPrint } from "@/core/log";
import { appUtilsStore } from "@/core/store/appStores";
import { readAgreedPolicy, transferData } from "@/core/store/preferences";
import { registerRecordAdapters } from "@/core/store/recordAdapters";
import { sessionStore } from "@/core/store/SessionStore";
import { loadFonts } from "@/ui_kit/theme/fonts";

let markReady: () => void;
let ready = false;
const databaseReady = new Promise<void>((resolve) => {
  markReady = resolve;
});

/** True once the session's token and the preferences can be read. */
export function isDatabaseReady(): boolean {
  return ready;
}

/** For what must be kept however late the database opens. */
export function whenDatabaseReady(): Promise<void> {
  return databaseReady;
}

/** Everything that begins with the process. Nothing here holds up the first page. */
export async function start(): Promise<void> {
  const startedAt = Date.now();
  debugPrint(`APPStartUpTime---------${startedAt}`);
  openStores();
  loadFonts();
  await AppVersionInfo.load();
  Analytics.onEvent("APPStartUpTime", { startupTime: Date.now() - startedAt });
}

async function openStores(): Promise<void> {
  registerRecordAdapters();
  openAppUtils().catch(printFailure);
  try {
    await Promise.all([openSession(), openPreferences()]);
    ready = true;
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

/** What lives and ends with the root view. */
export function useAppLifetime(): void {
  useEffect(() => {
    Analytics.setPageCollectionManual();
    NativeLogChannel.init()
      .catch(() => false)
      .then((ready) => debugPrint(`日志回捞初始化----${ready ? "Init log succeed" : "Failed to init log"}`));
    return () => {
      debugPrint("QLOApp dispose!");
      Analytics.setPageCollectionAuto();
      transferData.close();
      sessionStore.close();
    };
  }, []);
}

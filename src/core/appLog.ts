import { addresses } from "./config/addresses";
import { logEncryptionKey } from "./config/settings";
import { deviceModelLabel, networkTypeLabel } from "./device/identity";
import { host } from "./host/host";
import { debugPrint } from "./log";
import { readChannelCode, transferData } from "./store/preferences";
import { pause, timeStamp } from "./time";

export const LogType = { requestHeaders: 36, tradeVerification: 13, failure: 50 } as const;

const SOURCE_TAG = "app";
/** In bytes. The largest size of the phone's log file. */
const MAX_LOG_FILE = 10 * 1024 * 1024;
/** In milliseconds. An upload of the log that takes longer counts as failed. */
const UPLOADS_WITHIN = 30_000;

/** The log plug-in of the phone's native code. It keeps an encrypted file of limited size and uploads it on request. */
export const NativeLogChannel = {
  async init(maxFileLen = MAX_LOG_FILE): Promise<boolean> {
    const settings = { aesKey: logEncryptionKey, aesIv: logEncryptionKey, maxFileLen };
    return (await host.callPlugin("log", "init", settings)) === true;
  },

  async log(type: number, log: string): Promise<void> {
    await host.callPlugin("log", "log", { type, log });
  },

  async upload(date: string): Promise<boolean> {
    const request = { date, serverUrl: addresses.logUpload, appId: "app", unionId: "app", deviceId: "app" };
    return (await host.callPlugin("log", "upload", request)) === true;
  },
};

/**
 * Writes to the phone's log file. Entries must contain no personal data, because the file is kept and may be uploaded.
 */
export const LogWriter = {
  async write(text: string, type: number): Promise<void> {
    try {
      await NativeLogChannel.log(type, `${readChannelCode()}/${SOURCE_TAG}/${text}`);
    } catch {
      debugPrint("Failed to write log");
    }
  },

  /** Completes with `true` if the upload has succeeded within `UPLOADS_WITHIN`. */
  async uploadToday(): Promise<boolean> {
    // The native code keeps one log per day, in the phone's own time zone. The date in China (`isoDay`) could be
    // another one.
    const now = new Date();
    const today = new Date(now.getTime() - now.getTimezoneOffset() * 60_000)
      .toISOString()
      .slice(0, "2026-01-05".length);
    const upload = NativeLogChannel.upload(today).catch(() => false);
    const uploaded = (await Promise.race([upload, pause(UPLOADS_WITHIN)])) === true;
    debugPrint(uploaded ? "Upload to server succeed" : "Failed upload to server");
    return uploaded;
  },
};

/** The key of the records about pressed purchase buttons. They name funds, so a logout deletes them. */
export const TEST_STATISTICS = "qlo-app-test-statistics";
const KEPT_RECORDS = 20;

/**
 * Stores on the phone that a fund's purchase button was pressed, for measurements during tests. Completes with the
 * entry's id, or with "" if that fails.
 */
export async function appendTestStatistics(extra: string): Promise<string> {
  try {
    const id = `${Math.floor(Math.random() * 100_000)}｜${deviceModelLabel() || "暂未记录"}`;
    const network = await networkTypeLabel();
    const record =
      `Start顺序为:基金详情>申购/认购\n   网络类型:${network}\n   唯一id:${id}` +
      `\n   执行时间为:${timeStamp(new Date()).replace(" ", "-")}\n   其他:${extra}`;
    const earlier = transferData.read(TEST_STATISTICS, "").split(/\n(?=Start)/);
    const last = [...earlier.filter(Boolean), record].slice(-KEPT_RECORDS);
    transferData.write(TEST_STATISTICS, `\n${last.join("\n")}`);
    return id;
  } catch {
    return "";
  }
}

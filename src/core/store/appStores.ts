import { isNotEmptyString } from "../text";
import { type Box, database } from "./Database";
import { AppUtilsRecordAdapter } from "./recordAdapters";
import type { StoredValue } from "./valueCodec";

interface AppUtilsInfo {
  firstSplash?: boolean;
  firstLogin?: boolean;
  loginUserNames?: string;
  /** A title for shared funds, from the back-end's dictionary. It isn't stored, so `read` never returns it. */
  shareMinFundTitle?: string;
}

const RECORD_KEY = "apputils_info_key";

/** Stores a single record with flags about the first start of the app. */
class AppUtilsStore {
  private box: Box<AppUtilsInfo> | undefined;

  async open(): Promise<void> {
    this.box = await database.openTypedBox("apputils_info_data", AppUtilsRecordAdapter);
  }

  read(): AppUtilsInfo | undefined {
    const stored = this.box?.get(RECORD_KEY);
    if (!stored) return undefined;
    const { firstSplash, firstLogin, loginUserNames } = stored;
    return { firstSplash, firstLogin, loginUserNames };
  }

  /** Replaces the whole stored record. Fields that aren't given are deleted. */
  save({ firstSplash, firstLogin, loginUserNames }: AppUtilsInfo): void {
    this.box?.put(RECORD_KEY, { firstSplash, firstLogin, loginUserNames });
  }

  shareMinFundTitle(): string {
    return this.read()?.shareMinFundTitle ?? "";
  }
}

export const appUtilsStore = new AppUtilsStore();

const PREFIX = "Lumora__";
const LOGIN_PHONES = `${PREFIX}USER_LOGINPHONE_LIST`;
const TASKS = `${PREFIX}WUZO_TASK_LIST`;
const PUSH_TOKEN = `${PREFIX}UM_PUSH_DEVICE_TOKEN`;

/** Stores some single values, such as the mobile numbers of earlier logins, in another box than the preferences. */
export const SharedPrefsStore = {
  async saveLoginPhones(phones: string[]): Promise<void> {
    (await smallBox()).put(LOGIN_PHONES, JSON.stringify(phones));
  },

  /** Completes with the mobile numbers of earlier logins. Rejects if none were ever saved. */
  async readLoginPhones(): Promise<string[]> {
    const stored = (await smallBox()).get(LOGIN_PHONES);
    if (!isNotEmptyString(stored)) throw new Error("No login phones are stored");
    return (JSON.parse(stored) as unknown[]).map(String);
  },

  async saveTaskList(tasks: string[]): Promise<void> {
    (await smallBox()).put(TASKS, tasks);
  },

  async readTaskList(): Promise<string[] | undefined> {
    return (await smallBox()).get(TASKS) as string[] | undefined;
  },

  async removePushDeviceToken(): Promise<void> {
    (await smallBox()).delete(PUSH_TOKEN);
  },

  async putString(key: string, text: string): Promise<void> {
    (await smallBox()).put(PREFIX + key, text);
  },

  async getString(key: string): Promise<string | undefined> {
    return (await smallBox()).get(PREFIX + key) as string | undefined;
  },
};

function smallBox(): Promise<Box<StoredValue>> {
  return database.openBox("shared_preferences");
}

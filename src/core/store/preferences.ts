import { makeObservable, observableRef } from "mobx";
import { debugPrint } from "../log";
import { type Box, database } from "./Database";
import type { StoredValue } from "./valueCodec";

export interface HotFund {
  code?: string;
  name?: string;
  change?: number;
}

/** Reads and writes the preference box, in which all parts of the app keep small values. */
class TransferDataSingleton {
  private box: Box<StoredValue> | undefined;
  /** The hot funds that the fund search shows. They come with the first tab's data, or the search loads them itself. */
  hotFunds: HotFund[] = [];

  constructor() {
    makeObservable(this, { hotFunds: observableRef });
  }

  async init(): Promise<void> {
    this.box = await database.openBox("preference");
    debugPrint(`TransferDataSingleton.init()----httpEnv： ${this.read("HTTP_ENV_SET", 2)}`);
  }

  /** Returns `whenMissing` if nothing is stored, if the value has another type, or if the box isn't open yet. */
  read<T extends StoredValue>(key: string, whenMissing: T): T {
    const value = this.box?.get(key);
    return typeof value === typeof whenMissing ? (value as T) : whenMissing;
  }

  write(key: string, value: StoredValue): void {
    this.box?.put(key, value);
  }

  remove(key: string): void {
    this.box?.delete(key);
  }
}

export const transferData = new TransferDataSingleton();

type Widened<T> = T extends boolean ? boolean : T extends number ? number : T extends string ? string : T;

/** Returns functions that read and write the value of one key. */
function preference<T extends StoredValue>(
  key: string,
  whenMissing: T,
): [() => Widened<T>, (value: Widened<T>) => void] {
  return [
    () => transferData.read(key, whenMissing) as Widened<T>,
    (value) => transferData.write(key, value as StoredValue),
  ];
}

const [readDialogFirst, writeDialogFirst] = preference("qlo-app-open-dialog-first", false);
export const readOpenDialogFirst = readDialogFirst;
/**
 * Sets whether the main page still has to tell the user that their fund account is missing or not linked yet. The page
 * does so once after each login.
 */
export function saveOpenDialogFirst(value: boolean): void {
  debugPrint(`当前用户saveTaOpenIsFirstShowDialog:${value}`);
  writeDialogFirst(value);
}

/** The user id of the latest session, even if it has expired. 0 after a logout, and while the user isn't known. */
export const [readSessionUid, saveSessionUid] = preference("qlo-session-uid", 0);
export const [readDeviceToken, saveDeviceToken] = preference("qlo-user-device-token", "");
export const [readChannelCode, saveChannelCode] = preference("qlo-um-download-channelcode", "");
export const [readWeChatInstalled, saveWeChatInstalled] = preference("qlo-whether-install-wechat", true);
export const [readHmsCoreSupport, saveHmsCoreSupport] = preference("qlo-hw-hms-core-support", "-1");
export const [readTouchIdState, saveTouchIdState] = preference("qlo-app-biometrics-touch-id", "2");
export const [readFaceIdState, saveFaceIdState] = preference("qlo-app-biometrics-face-id", "2");
export const [readGreyScreen, saveGreyScreen] = preference("qlo-app-main-tab-greyScreen", false);
export const [readPlacementDialogFirst, savePlacementDialogFirst] = preference("qlo-app-placement-dialog-first", true);
/** The logged-in user's number of unread messages, as last loaded. */
export const [readUnreadMessages, saveUnreadMessages] = preference("qlo_message_unreadMsgCount", 0);
/** The date of the user's latest profits, as last loaded. */
export const [readProfitDate, saveProfitDate] = preference("qlo_baseConfig_watch_updateData", "--");
/** Whether estimated net values are hidden, as the back-end decides. */
export const [readHideRealtimeNav, saveHideRealtimeNav] = preference("qlo_baseConfig_hideRealtimeNav", true);
/** Whether the logged-in user has agreed to see estimated net values. The next preference is the consent of guests. */
export const [readEstimateConsent, saveEstimateConsent] = preference("qlo_baseConfig_login_first_Estimate", false);
export const [readGuestEstimateConsent, saveGuestEstimateConsent] = preference(
  "qlo_baseConfig_not_login_first_Estimate",
  false,
);
/**
 * The key of a record that says how the tabs last looked, so that the next start shows them like that at once. A logout
 * deletes the record.
 */
export const LAST_LOOK = "qlo-first-tab-look";
export const [readAgreedPolicy, saveAgreedPolicy] = preference("has_agree_policy", false);
export const [readNewPolicyNumber, saveNewPolicyNumber] = preference("has_agree_policy_number_new", 0);
export const [readAgreedPolicyNumber, saveAgreedPolicyNumber] = preference("has_agree_policy_number_old", 0);
export const [readPolicyRefresh, savePolicyRefresh] = preference("has_agree_policy_refresh", false);

/**
 * When the user first agrees to the privacy policy, the app doesn't know the policy's number. So this number is stored,
 * until the check for updates replaces it by the real one.
 */
export const POLICY_AT_FIRST_CONSENT = 9999;

export function clearPlacementDialogFirst(): void {
  savePlacementDialogFirst(false);
}

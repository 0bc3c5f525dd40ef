import { Dimensions, PixelRatio } from "react-native";
import { LogType, LogWriter } from "../appLog";
import { apiVersion } from "../config/settings";
import { AppVersionInfo, deviceIdentity } from "../device/identity";
import { host, isAndroid } from "../host/host";
import { readChannelCode, readDeviceToken, transferData } from "../store/preferences";
import { sessionStore } from "../store/SessionStore";

/** Whether a request contains the session's token. */
export const OptionsType = { anonymous: 0, DOLOGIN: 1 } as const;
export type OptionsType = (typeof OptionsType)[keyof typeof OptionsType];

export type HeaderMap = Record<string, string>;

export const CAPTCHA_HEADER = "x-captcha";

const IOS_CHANNEL = "C0200100";

export const RequestHeaders = {
  /**
   * Returns the headers of a request in the current session. `ticket` proves that the user has passed a captcha for it.
   */
  build(
    option: OptionsType = OptionsType.DOLOGIN,
    { requestId, ticket }: { requestId?: string; ticket?: string } = {},
  ): HeaderMap {
    const headers: HeaderMap = {
      "Content-Type": "application/json",
      Authorization: option === OptionsType.DOLOGIN ? (sessionStore.token ?? "") : "",
      "X-requestid": requestId || RequestHeaders.newRequestId(),
      "X-timestamp": String(RequestHeaders.nowMillis()),
      "X-auth2": "",
      "X-sign": "",
      "X-Device": deviceText({ withDeviceId: true }),
      "api-version": apiVersion,
    };
    if (ticket) headers[CAPTCHA_HEADER] = ticket;
    LogWriter.write(`httpHeader${loggable(headers)}`, LogType.requestHeaders);
    return headers;
  },

  /** Returns 64 random digits. The first one isn't 0. */
  newRequestId(): string {
    const digits = Array.from({ length: 63 }, () => Math.floor(Math.random() * 10));
    return `${1 + Math.floor(Math.random() * 9)}${digits.join("")}`;
  },

  nowMillis(): number {
    return Date.now();
  },
};

/**
 * Returns eleven fields about the phone in one text. `withDeviceId` fills in the device id, the IP address and the
 * UUID, which are empty otherwise. The push token or, until there is one, the installation's id is always set.
 */
export function deviceText({ withDeviceId }: { withDeviceId: boolean }): string {
  const stored = (key: string) => (withDeviceId ? transferData.read(key, "") : "");
  const screen = Dimensions.get("screen");
  const deviceId = stored("qlo-app-deviceId");
  return [
    host.system,
    AppVersionInfo.current.version,
    isAndroid ? readChannelCode() : IOS_CHANNEL,
    deviceIdentity(),
    stored("qlo-app-IP"),
    deviceId,
    deviceId,
    stored("qlo-app-UUID"),
    readDeviceToken(),
    Math.trunc(PixelRatio.getPixelSizeForLayoutSize(screen.width)),
    Math.trunc(PixelRatio.getPixelSizeForLayoutSize(screen.height)),
  ].join("|");
}

const secretHeaders = new Set(["Authorization", "X-Device", CAPTCHA_HEADER]);

function loggable(headers: HeaderMap): string {
  const entries = Object.entries(headers).map(([name, value]) => `${name}: ${secretHeaders.has(name) ? "" : value}`);
  return `{${entries.join(", ")}}`;
}

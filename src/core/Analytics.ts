import { appLogApplicationId } from "./config/settings";
import { host } from "./host/host";
import type { HostPlugin } from "./host/NativeHost";
import { debugPrint } from "./log";
import { readChannelCode } from "./store/preferences";

export type EventProperties = Record<string, string | number | boolean | null>;

/** Reports events to two analytics SDKs in the phone's native code. Callers don't wait, and failures are ignored. */
export const Analytics = {
  onEvent(name: string, properties?: EventProperties): void {
    debugPrint(`Umeng event: ${name}, properties: ${properties ? Object.keys(properties).join(", ") : "null"}`);
    send("umeng", "onEvent", properties ? [name, properties] : [name]);
    send("appLog", "onEvent", { name, properties: properties ?? {} });
  },

  setPageCollectionManual(): void {
    send("umeng", "setPageCollectionModeManual");
  },

  setPageCollectionAuto(): void {
    send("umeng", "setPageCollectionModeAuto");
  },

  /** May be called only after the user has agreed to the privacy policy. */
  initAppLog(): void {
    send("appLog", "init", {
      appId: appLogApplicationId,
      channel: readChannelCode(),
      abTesting: true,
      encryption: true,
      consoleLogging: false,
    });
  },

  bindUser(uid: number | undefined): void {
    if (uid !== undefined) send("appLog", "setUserUniqueId", String(uid));
  },

  clearUser(): void {
    send("appLog", "setUserUniqueId", null);
  },
};

function send(plugin: HostPlugin, method: string, argument?: unknown): void {
  host.callPlugin(plugin, method, argument).catch(() => {});
}

import { findHost } from "./findHost";
import type { NativeHost } from "./NativeHost";

export const host: NativeHost = findHost();

/**
 * Whether the phone runs Android or iOS. In a browser this is the simulated phone's system, whereas React Native's
 * `Platform.OS` says "web".
 */
export const isAndroid = host.system === "android";
export const isIos = host.system === "ios";

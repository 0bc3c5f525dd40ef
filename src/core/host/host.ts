import { findHost } from "./findHost";
import type { NativeHost } from "./NativeHost";

export const host: NativeHost = findHost();

/**
 * The system that the app runs on. In a browser it is the simulated phone's, where React Native's `Platform.OS` says
 * "web".
 */
export const isAndroid = host.system === "android";
export const isIos = host.system === "ios";

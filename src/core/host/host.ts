import { findHost } from "./findHost";
import type { NativeHost } from "./NativeHost";

export const host: NativeHost = findHost();

/** Which system the app runs on. The host says it: in a browser the toolkit would only answer "web". */
export const isAndroid = host.system === "android";
export const isIos = host.system === "ios";

import { Dimensions, PixelRatio } from "react-native";
import { environmentIndex } from "@/core/config/settings";
import { AppVersionInfo } from "@/core/device/identity";
import { isIos } from "@/core/host/host";
import { doubleText } from "@/core/text";
import { DESIGN, type Screen } from "@/ui_kit/layout/screen";
import { isOwnSite } from "../ownSites";
import { NO_TOKEN, sessionParameters, sessionToken, withoutAdded, withoutAddedParameters } from "./addedParameters";

/** Only pages of ours may learn from a link what the app has told another. */
export function addressForItsSite(address: string): string {
  return isOwnSite(address) ? address : withoutAddedParameters(address);
}

/**
 * The address with what a page of ours wants to know of the app. It goes to the very end, after a fragment: these
 * pages read it there. Other sites don't learn who is logged in.
 */
export function decorateUrl(address: string, { width, height }: Screen, topInset: number): string {
  const { version, buildNumber } = AppVersionInfo.current;
  const scale = Math.min(width / DESIGN.width, height / DESIGN.height);
  const isOwn = isOwnSite(address);
  // What links within the address say of the login, a page of ours may know.
  const bare = isOwn ? withoutAdded(address, 0) : withoutAddedParameters(address);
  const parameters = [
    "from=qlo_app",
    "source=APP",
    `env=${environmentIndex}`,
    `appbarHeight=${Math.trunc(topInset)}`,
    `appMaxHeight=${doubleText(Math.trunc(height) * scale)}`,
    ...(version ? [`appVersion=${version}`, `build=${buildNumber}`] : []),
    ...(isOwn ? sessionParameters() : [`token=${NO_TOKEN}`]),
  ];
  return `${bare}${bare.includes("?") ? "&" : "?"}${parameters.join("&")}`;
}

/**
 * Puts the present session into the address of a page of ours, before its own scripts run: the page may be loaded again
 * in a later session than its address tells, by itself or by the phone.
 */
export function renewalScript(): string {
  const present = JSON.stringify(sessionParameters().join("&"));
  return `(function () {
  var added = /([?&]from=qlo_app&source=APP(?:&\\w+=[^&#]*)*?&)token=[^&#]*(?:&uid=\\d+)?/g;
  var address = String(location);
  var renewed = address.replace(added, function (_, before) { return before + ${present}; });
  if (renewed !== address) history.replaceState(history.state, "", renewed);
})();`;
}

/** How the app names itself to the sites. Theirs is the token too, like that of the address. */
export function userAgent(address: string): string {
  const { version, buildNumber } = AppVersionInfo.current;
  const window = Dimensions.get("window");
  const [width, height] = [window.width, window.height].map((side) => Math.trunc(side * PixelRatio.get()));
  const token = isOwnSite(address) ? sessionToken() : NO_TOKEN;
  const app = `qlo_app${isIos ? "ios" : "android"}_${version}_${buildNumber}`;
  return `iPhone Mobile APP(${version}) ${app} ${width}x${height} token/${token} `;
}

/** The address as reports may have it: without what only the user and the site should know. */
export function withoutSecrets(address: string): string {
  return withoutAddedParameters(address).replace(/([?&](?:token|certificateNo|custName)=)[^&#]*/g, "$1");
}

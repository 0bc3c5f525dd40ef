import { Dimensions, PixelRatio } from "react-native";
import { environmentIndex } from "@/core/config/settings";
import { AppVersionInfo } from "@/core/device/identity";
import { isIos } from "@/core/host/host";
import { doubleText } from "@/core/text";
import { DESIGN, type Screen } from "@/ui_kit/layout/screen";
import { isOwnSite } from "../ownSites";
import { NO_TOKEN, sessionParameters, sessionToken, withoutAdded, withoutAddedParameters } from "./addedParameters";

/** Removes the parameters that the app has added to an address, unless it leads to one of our own sites. */
export function addressForItsSite(address: string): string {
  return isOwnSite(address) ? address : withoutAddedParameters(address);
}

/**
 * Adds parameters about the app to the address of a web page. They stand at the very end, even after a fragment,
 * because our own pages read them there. Other sites don't learn who is logged in.
 */
export function decorateUrl(address: string, { width, height }: Screen, topInset: number): string {
  const { version, buildNumber } = AppVersionInfo.current;
  const scale = Math.min(width / DESIGN.width, height / DESIGN.height);
  const isOwn = isOwnSite(address);
  // Links inside the address may contain a token. Only our own pages get these links unchanged.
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
 * Returns a script that puts the current session into the address of one of our own pages, before the page's scripts
 * run. The address may name an earlier session if the page or the phone has loaded it again.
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

/** Returns the user agent for a web page. Only our own sites get the token in it. */
export function userAgent(address: string): string {
  const { version, buildNumber } = AppVersionInfo.current;
  const window = Dimensions.get("window");
  const [width, height] = [window.width, window.height].map((side) => Math.trunc(side * PixelRatio.get()));
  const token = isOwnSite(address) ? sessionToken() : NO_TOKEN;
  const app = `qlo_app${isIos ? "ios" : "android"}_${version}_${buildNumber}`;
  return `iPhone Mobile APP(${version}) ${app} ${width}x${height} token/${token} `;
}

/** Returns an address for reports, without the login and personal data. */
export function withoutSecrets(address: string): string {
  return withoutAddedParameters(address).replace(/([?&](?:token|certificateNo|custName)=)[^&#]*/g, "$1");
}

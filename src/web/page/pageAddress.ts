import { Dimensions, PixelRatio } from "react-native";
import { environmentIndex } from "@/core/config/settings";
import { AppVersionInfo } from "@/core/device/identity";
import { isIos } from "@/core/host/host";
import { sessionStore } from "@/core/store/SessionStore";
import { doubleText } from "@/core/text";
import { DESIGN, type Screen } from "@/ui_kit/layout/screen";
import { isOwnSite } from "../ownSites";

/** The word that web pages read as "not logged in". */
const NO_TOKEN = "null";

export function sessionToken(): string {
  return sessionStore.token || NO_TOKEN;
}

/**
 * The address with what a page of ours wants to know of the app. It goes to the very end, after a fragment: these
 * pages read it there. Other sites don't learn who is logged in.
 */
export function decorateUrl(address: string, { width, height }: Screen, topInset: number): string {
  const { version, buildNumber } = AppVersionInfo.current;
  const scale = Math.min(width / DESIGN.width, height / DESIGN.height);
  const uid = sessionStore.user?.uid;
  const isOwn = isOwnSite(address);
  const parameters = [
    "from=qlo_app",
    "source=APP",
    `env=${environmentIndex}`,
    `appbarHeight=${Math.trunc(topInset)}`,
    `appMaxHeight=${doubleText(Math.trunc(height) * scale)}`,
    ...(version ? [`appVersion=${version}`, `build=${buildNumber}`] : []),
    `token=${isOwn ? sessionToken() : NO_TOKEN}`,
    ...(isOwn && uid !== undefined ? [`uid=${uid}`] : []),
  ];
  return `${address}${address.includes("?") ? "&" : "?"}${parameters.join("&")}`;
}

const addedParameters =
  /([?&])from=qlo_app&source=APP(?:&(?:env|appbarHeight|appMaxHeight|appVersion|build|token|uid)=[^&#]*)*(&?)/g;

/** The address as another site may get it. A redirect takes the fragment along, and what the app has added to it. */
export function withoutAddedParameters(address: string): string {
  return address.replace(addedParameters, (_, before, after) => after && before);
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

/** For reports: without what only the user and the site should know. */
export function withoutSecrets(address: string): string {
  return address.replace(/([?&](?:token|certificateNo|custName)=)[^&#]*/g, "$1");
}

import { addressesOf } from "@/core/config/addresses";
import { miniProgramId } from "@/core/config/settings";
import { NativeBridgeApi } from "@/core/host/NativeBridgeApi";
import { sessionStore } from "@/core/store/SessionStore";
import { withoutAddedParameters } from "../page/addedParameters";
import type { PictureFile } from "./captures";
import { dataOf } from "./imageData";

/** Where to share: a chat in WeChat, or the user's Moments (朋友圈). The last two names both stand for Moments. */
export type ShareTarget = "shareWeChat" | "shareWeChatMoments" | "shareMoments";

/** Shared links lead to the production sites even from a test build, because other people open them. */
const production = addressesOf(2);
const shareBase = new URL("/", production.tradeSite).href;
const webFallback = `${production.tradeSite}/`;

const FAILURE = "Exception error: ";

function share(methodName: string, requestList: unknown[]): void {
  NativeBridgeApi.tell(methodName, requestList, FAILURE);
}

export function openWeChatMiniProgram(path: string): void {
  share("goLinkJumpUMMin", [withoutAddedParameters(path)]);
}

export function shareLinkToWeChat(
  title: string,
  description: string,
  link: string,
  target: ShareTarget = "shareWeChat",
): void {
  share("goLinkInvite", [...[link, title, description].map((text) => withoutAddedParameters(text)), target]);
}

/** The image is base64 data, or a data address. */
export function shareImageToWeChat(image: string, target: ShareTarget): void {
  share("goLinkInviteImage", [dataOf(image) ?? image, target]);
}

export async function sharePosterImage(poster: PictureFile, target: ShareTarget): Promise<void> {
  share("goLinkInviteImage", [await poster.readBase64(), target]);
}

interface MiniProgramCard {
  /** The picture in base64. */
  image?: string;
  title?: string;
  description?: string;
  path?: string;
  /** The address that opens if the mini program can't be opened. */
  webAddress?: string;
}

export function shareMiniProgram({ image, title, description, path, webAddress }: MiniProgramCard): void {
  const [shownTitle, text, page, fallback] = [title, description, path, webAddress].map((item) =>
    item === undefined ? null : withoutAddedParameters(item),
  );
  share("goLinkInviteUMMin", [shownTitle, text, page, miniProgramId, image ?? null, fallback]);
}

/** Shares a page of the company's web site as a mini program. */
export function shareSitePage(card: { image: string; title: string; description: string; pagePath: string }): void {
  const { pagePath, ...shown } = card;
  shareMiniProgram({ ...shown, path: miniProgramPath(pagePath), webAddress: webFallback });
}

export async function shareMiniProgramWithPoster(
  poster: PictureFile,
  title: string,
  description: string,
  pagePath: string,
): Promise<void> {
  shareSitePage({ image: await poster.readBase64(), title, description, pagePath });
}

/** Returns the link by which friends register, so that the user gets the reward for it. */
export function inviteLink(invitationCode: string): string {
  const { user, isLoggedIn } = sessionStore;
  const channel = user && isLoggedIn ? `channel=${user.uid}&` : "";
  return `${production.activitySite}/retail-wuzo-h5/#/inviteRegiste?${channel}inviteCode=${invitationCode}`;
}

function miniProgramPath(pagePath: string): string {
  const { user, isLoggedIn } = sessionStore;
  const sharer = isLoggedIn ? `&shareUid=${user?.uid ?? null}` : "";
  return `/pages/index/index?channel=P0100100&src=${encodeURIComponent(shareBase + pagePath)}${sharer}`;
}

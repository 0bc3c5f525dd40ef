/*
 * Turns the JSON that a page posts into requests to share through WeChat. `withParams` reads the
 * fields, and the functions here pick the target or refuse incomplete data before `nativeShares`
 * takes over. An unknown share type is ignored without a message.
 */
import { asText, record, text } from "@/core/record";
import { showToast } from "@/ui_kit/dialog/toast";
import { type JockeyAction, withParams } from "../bridge/jockeyActions";
import { dataOf } from "./imageData";
import {
  openWeChatMiniProgram,
  type ShareTarget,
  shareImageToWeChat,
  shareLinkToWeChat,
  shareSitePage,
} from "./nativeShares";

/**
 * Accepts `undefined` as a key, so a missing type can be looked up like an unknown one, and
 * neither finds a target.
 */
const targets = new Map<string | undefined, ShareTarget>([
  ["friend", "shareWeChat"],
  ["moment", "shareWeChatMoments"],
]);

export const shareLinkFromWeb: JockeyAction = withParams(
  record({ type: text, title: asText.or(""), description: asText.or(""), link: text.or("") }),
  (_, { type, title, description, link }) => {
    const target = targets.get(type);
    if (target) shareLinkToWeChat(title, description, link, target);
  },
);

export const shareImageFromWeb: JockeyAction = withParams(
  record({ type: text, imageData: text.or("") }),
  (_, { type, imageData }) => {
    const target = targets.get(type);
    if (target) shareImageToWeChat(imageData, target);
  },
);

export const shareMiniProgramFromWeb: JockeyAction = withParams(
  record({ title: asText, content: asText, path: text, image: text }),
  (_, { title, content, path, image }) => {
    // Missing texts end the share silently, while a missing picture is reported to the user.
    if (title === undefined || content === undefined || path === undefined) return;
    if (image === undefined) showToast("展示图片不能为空！");
    else shareSitePage({ image: dataOf(image) ?? "", title, description: content, pagePath: path });
  },
);

export function openMiniProgram(path: string | undefined): void {
  if (path) openWeChatMiniProgram(path);
  else showToast("活动地址异常,请稍后重试!");
}

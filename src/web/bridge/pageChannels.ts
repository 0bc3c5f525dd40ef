import { asText, record, text } from "@/core/record";
import { showToast } from "@/ui_kit/dialog/toast";
import { pushPage } from "@/ui_kit/navigation/navigation";
import { shareMiniProgram } from "../share/nativeShares";
import { saveImage } from "../share/saveImage";
import { askForCamera } from "./camera";
import { copyByApp } from "./copying";
import { mayUse } from "./forEverySite";
import { jockeyActions } from "./jockeyActions";
import { extraJsChannels, type JsChannel, withMessage } from "./jsChannels";
import { logInFor } from "./login";
import { openInputWindow, openWindow, replaceWindow, WindowMessage } from "./windows";

const CallbackMessage = record({ callback: text });

const ShareMessage = record({
  url: text,
  image: text,
  qrCodeUrl: text.from("QRCodeURL"),
  linkTitle: asText,
  linkContent: asText,
  linkUrl: text,
  UMMinImage: text,
  UMMinTitle: asText,
  UMMinContent: asText,
  UMMinPath: text,
  UMMinUrl: text,
});

const ManagerPosterMessage = record({ managerId: asText, url: text, qrCodeUrl: text.from("QRCodeURL") });

const JockeyMessage = record({ action: text, params: asText, callback: text });

/** Runs the action that the message names. */
const onJockeyMessage = withMessage(JockeyMessage, (caller, { action = "", params, callback }) => {
  if (!mayUse(caller, action)) return;
  const run = jockeyActions.get(action);
  if (run) run(caller, params, callback);
  else showToast("App版本过低，不支持此功能，请在应用市场下载最新版App");
});

/** The channels of every web page. Pages of other companies may use only those in forEverySite.ts. */
const pageChannels: Record<string, JsChannel> = {
  openWindow: withMessage(WindowMessage, (_, message) => openWindow(message)),
  replaceWindow: withMessage(WindowMessage, ({ page }, { url, title, key }) => {
    if (url) replaceWindow(page, { url, title, windowName: key });
  }),
  closeWindow: ({ page }) => page.close(),
  setTitle: withMessage(record({ title: asText }), ({ page }, { title }) => page.setTitle(title)),
  toast: withMessage(record({ message: asText }), (_, { message }) => message !== undefined && showToast(message)),
  saveImage: withMessage(record({ imageUrl: text }), (_, { imageUrl }) => saveImage(imageUrl)),
  openInputWindow: withMessage(WindowMessage, (_, message) => openInputWindow(message)),
  login: withMessage(CallbackMessage, (caller, { callback }) => logInFor(caller, callback)),
  register: withMessage(CallbackMessage, (caller, { callback }) => logInFor(caller, callback, "RegisterPage")),
  share: withMessage(ShareMessage, (_, share) => {
    const { url, image, qrCodeUrl, linkTitle, linkContent, linkUrl } = share;
    if (url !== undefined) pushPage("SharePanel", { url, qrCodeUrl });
    else if (image !== undefined) pushPage("SharePanel", { image, qrCodeUrl });
    else if (linkTitle !== undefined) pushPage("SharePanel", { url: linkUrl, linkTitle, linkContent });
    else if (share.UMMinTitle !== undefined) {
      shareMiniProgram({
        image: share.UMMinImage,
        title: share.UMMinTitle,
        description: share.UMMinContent,
        path: share.UMMinPath,
        webAddress: share.UMMinUrl,
      });
    }
  }),
  jumpManagerDetail: withMessage(ManagerPosterMessage, (_, { managerId, url, qrCodeUrl }) => {
    if (managerId === undefined) showToast("暂未找到相关基金经理信息");
    else pushPage("SharePanel", { url, qrCodeUrl });
  }),
  /** Closes the page. The text becomes the result of the `pushPage` that opened it. */
  pageResult: ({ page }, text) => page.close(text),
  jockey: onJockeyMessage,
  /** Only the app's own scripts in the web page use `askForCamera` and `copyByApp`. */
  askForCamera,
  copyByApp,
};

/** Returns all channels of a web page by name. Extra channels can't replace those above. */
export function buildJsChannels(): Map<string, JsChannel> {
  return new Map([...extraJsChannels, ...Object.entries(pageChannels)]);
}

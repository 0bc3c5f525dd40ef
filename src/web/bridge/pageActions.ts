import { debugPrint } from "@/core/log";
import { anyValue, asText, list, record, text } from "@/core/record";
import { showToast } from "@/ui_kit/dialog/toast";
import { pushPage } from "@/ui_kit/navigation/navigation";
import { withoutAddedParameters } from "../page/addedParameters";
import { saveImage } from "../share/saveImage";
import { readMessage } from "./Caller";
import { type JockeyAction, registerJockeyAction, withParams } from "./jockeyActions";
import { closeToWindow, openInputWindow, replaceWindow, WindowMessage } from "./windows";

const PageParams = record({ url: text, title: asText });
const CloseParams = record({ value: anyValue });

/** Answers at once without a value, and then once more, with a picture of the web page if one could be made. */
const screensHotWebView: JockeyAction = async (caller, _, callback) => {
  const capture = caller.page.capture();
  caller.answer(callback);
  const picture = await capture.catch(() => undefined);
  if (picture) caller.answer(callback, `base64,${picture}`);
  else caller.answer(callback);
};

/** The actions that concern the web page itself and the app's page around it. */
const pageActions: Record<string, JockeyAction> = {
  openWindow: withParams(PageParams, async (caller, { url, title }, callback) => {
    if (!url) return;
    await pushPage("WebViewPage", { url, title });
    caller.answer(callback);
  }),
  replaceWindow: withParams(PageParams, async (caller, { url, title }, callback) => {
    if (!url) return;
    await replaceWindow(caller.page, { url, title });
    caller.answer(callback);
  }),
  closeWindow(caller, params = "{}") {
    const message = readMessage(CloseParams, params);
    if (message) caller.page.close(caller.isOwnSite ? message.value : undefined);
  },
  closeToWindow: withParams(record({ key: asText }), (_, { key }) => key !== undefined && closeToWindow(key)),
  setTitle: withParams(record({ title: asText }), (caller, { title }) => caller.page.setTitle(title)),
  showAppBar: (caller) => caller.page.setAppBarHidden(false),
  hiddenAppBar: (caller) => caller.page.setAppBarHidden(true),
  toast: withParams(record({ message: asText }), (_, { message }) => message !== undefined && showToast(message)),
  print: (_, params = "") => debugPrint(`H5 print: ${withoutAddedParameters(params)}`),
  setRightActions: withParams(
    record({ actions: list(record({ type: text, data: asText })) }),
    (caller, { actions = [] }, callback) =>
      caller.page.setRightActions(
        actions.map(({ type, data = "" }, index) => ({
          type,
          data,
          onPress: () => caller.answer(callback, String(index)),
        })),
      ),
  ),
  saveImage: withParams(record({ imageUrl: text }), (_, { imageUrl }) => saveImage(imageUrl)),
  openInputWindow: withParams(WindowMessage, (_, message) => openInputWindow(message)),
  screensHotWebView,
};

export function registerPageActions(): void {
  for (const [name, action] of Object.entries(pageActions)) registerJockeyAction(name, action);
}

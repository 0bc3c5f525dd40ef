import { tellShown } from "./expo-dom-webview";
import { type NativeCode, nothing } from "./NativeCode";

/** Every page is there at once. It stays silent, but for one of the app's own, which says that it is shown. */
export const reactNativeWebview: NativeCode = ({ system, report, whenShown }) => {
  whenShown(/WebView$/, ({ props }, send) => {
    if (system === "android" && props.injectedJavaScriptObject) report("The page has run before it gets its object");
    const { uri: url = "about:blank" } = (props.newSource ?? {}) as { uri?: string };
    const page = { url, title: "", loading: false, canGoBack: false, canGoForward: false };
    send("topLoadingStart", { ...page, loading: true, navigationType: "other" });
    send("topLoadingFinish", page);
    tellShown(props.injectedJavaScriptObject, (data) => send("topMessage", { ...page, data }));
  });
  return {
    RNCWebViewModule: { isFileUploadSupported: async () => true, shouldStartLoadWithLockIdentifier: nothing },
  };
};

import { tellShown } from "./expo-dom-webview";
import { type NativeCode, nothing } from "./NativeCode";

/** A web view whose page is loaded at once. Only pages that are bundled with the app report that they are shown. */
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

import { type NativeCode, nothing } from "./NativeCode";

/** Every page is there at once, and stays silent. */
export const reactNativeWebview: NativeCode = ({ whenShown }) => {
  whenShown(/WebView$/, ({ props }, send) => {
    const { uri: url = "about:blank" } = (props.newSource ?? {}) as { uri?: string };
    const page = { url, title: "", loading: false, canGoBack: false, canGoForward: false };
    send("topLoadingStart", { ...page, loading: true, navigationType: "other" });
    send("topLoadingFinish", page);
  });
  return {
    RNCWebViewModule: { isFileUploadSupported: async () => true, shouldStartLoadWithLockIdentifier: nothing },
  };
};

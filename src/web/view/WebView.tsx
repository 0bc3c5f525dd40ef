import { useImperativeHandle, useRef } from "react";
import { Linking, View } from "react-native";
import { WebView as PhoneWebView } from "react-native-webview";
import { isAndroid } from "@/core/host/host";
import { withoutAddedParameters } from "../page/addedParameters";
import { captureViewPng } from "../share/captureViewPng";
import { SERVER_FAILURE, type WebViewProps } from "./WebViewProps";

/** The addresses that a web view shows. The system opens all others, such as "tel:" and those of other apps. */
const SHOWN_ADDRESS = /^(https?|about|blob|data):/i;

const EVERY_ADDRESS = ["*"];

/** How a form is sent. Only iOS needs the content type, because Android sets it by itself. */
const FORM = isAndroid
  ? { method: "POST" }
  : { method: "POST", headers: { "Content-Type": "application/x-www-form-urlencoded" } };

/** Shows a web page in the phone's web view. */
export function WebView(props: WebViewProps) {
  const { ref, address, form, onMessage, mayGoTo, onHistory, onStarted, onFinished, onFailed, onGone } = props;
  const view = useRef<PhoneWebView>(null);
  const area = useRef<View>(null);
  /** The last address with a server error. `finish` reports it as failed, although the web view reports a success. */
  const unserved = useRef("");
  const finish = (shown: string) => {
    const hasFailed = unserved.current === withoutFragment(shown);
    unserved.current = "";
    if (hasFailed) onFailed?.("net::ERR_HTTP_RESPONSE_CODE_FAILURE");
    else onFinished?.(shown);
  };
  /**
   * The last address that `mayLoad` has refused. If the refusal comes too late, Android opens the page, and `start`
   * goes back.
   */
  const refused = useRef("");
  const mayLoad = ({ url, isTopFrame }: { url: string; isTopFrame?: boolean }) => {
    const isShown = SHOWN_ADDRESS.test(url);
    if (!isShown) Linking.openURL(withoutAddedParameters(url)).catch(() => {});
    // Frames in the page may show any site. Android never calls `mayLoad` for them, so only iOS needs `isTopFrame`.
    const isAllowed = isShown && (isTopFrame === false || mayGoTo?.(url) !== false);
    if (!isAllowed) refused.current = url;
    return isAllowed;
  };
  const start = (shown: string) => {
    if (shown === refused.current) view.current?.goBack();
    else onStarted?.(shown);
    refused.current = "";
  };
  /** Called when the phone has ended the page's process. Does nothing if this web view is no longer mounted. */
  const tellGone = ({ nativeEvent }: { nativeEvent: { url?: string; didCrash?: boolean } }) => {
    if (view.current) onGone?.(nativeEvent.url);
  };
  useImperativeHandle(
    ref,
    () => ({
      run: (script) => view.current?.injectJavaScript(`${script}\ntrue;`),
      goBack: () => view.current?.goBack(),
      reload: () => view.current?.reload(),
      capture: () => captureViewPng(area.current),
    }),
    [],
  );
  return (
    <View ref={area} collapsable={false} style={{ flex: 1 }}>
      <PhoneWebView
        ref={view}
        source={form === undefined ? { uri: address } : { uri: address, body: form, ...FORM }}
        userAgent={props.userAgent}
        injectedJavaScriptBeforeContentLoaded={props.startScript}
        // Runs the script again, because Android may have run it too early, in the previous page.
        injectedJavaScript={props.startScript}
        setSupportMultipleWindows={false}
        allowsBackForwardNavigationGestures
        // The menu of a link's preview would copy and share links with the parameters that the app has added.
        allowsLinkPreview={false}
        allowsInlineMediaPlayback
        // Otherwise the web view resets the status bar's colour whenever a keyboard opens, on any page.
        autoManageStatusBarEnabled={false}
        // Otherwise scrolling on iOS would stop sooner than on the app's other pages.
        decelerationRate="normal"
        // Texts keep their designed size, like those of the app's own pages, whatever font size the user has set.
        textZoom={100}
        // Android shows these messages when a page offers a download. The web view's own messages are in English.
        downloadingMessage="正在下载"
        lackPermissionToDownloadMessage="开启存储权限后才能下载"
        onMessage={({ nativeEvent }) => onMessage?.(nativeEvent.data, nativeEvent.url)}
        // Lets `mayLoad` decide about every address. The web view itself only opens apps that are declared in advance.
        originWhitelist={EVERY_ADDRESS}
        onShouldStartLoadWithRequest={mayLoad}
        onNavigationStateChange={({ canGoBack }) => onHistory?.(canGoBack)}
        onLoadStart={({ nativeEvent }) => start(nativeEvent.url)}
        onHttpError={({ nativeEvent: { url, statusCode } }) => {
          if (statusCode >= SERVER_FAILURE) unserved.current = withoutFragment(url);
        }}
        onLoad={({ nativeEvent }) => finish(nativeEvent.url)}
        onError={({ nativeEvent }) => onFailed?.(nativeEvent.description)}
        renderError={() => <View />}
        onContentProcessDidTerminate={tellGone}
        onRenderProcessGone={tellGone}
        style={{ flex: 1, backgroundColor: "transparent" }}
      />
    </View>
  );
}

function withoutFragment(address: string): string {
  return address.replace(/#.*/, "");
}

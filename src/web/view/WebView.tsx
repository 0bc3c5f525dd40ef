import { useImperativeHandle, useRef } from "react";
import { Linking, View } from "react-native";
import { WebView as PhoneWebView } from "react-native-webview";
import { isAndroid } from "@/core/host/host";
import { withoutAddedParameters } from "../page/addedParameters";
import { captureViewPng } from "../share/captureViewPng";
import { SERVER_FAILURE, type WebViewProps } from "./WebViewProps";

/** All others, such as those of telephones and of other apps, are the system's to open. */
const SHOWN_ADDRESS = /^(https?|about|blob|data):/i;

const EVERY_ADDRESS = ["*"];

/** Android tells the type of a form by itself. */
const FORM = isAndroid
  ? { method: "POST" }
  : { method: "POST", headers: { "Content-Type": "application/x-www-form-urlencoded" } };

/** A web page inside one of the app's own. */
export function WebView(props: WebViewProps) {
  const { ref, address, form, onMessage, mayGoTo, onHistory, onStarted, onFinished, onFailed, onGone } = props;
  const view = useRef<PhoneWebView>(null);
  const area = useRef<View>(null);
  /** What the server couldn't serve. The web view takes the answer, often an empty one, for a page like any other. */
  const unserved = useRef("");
  const finish = (shown: string) => {
    const hasFailed = unserved.current === withoutFragment(shown);
    unserved.current = "";
    if (hasFailed) onFailed?.("net::ERR_HTTP_RESPONSE_CODE_FAILURE");
    else onFinished?.(shown);
  };
  /** What isn't shown here. When the app is busy, Android doesn't wait for that answer, and goes there all the same. */
  const refused = useRef("");
  const mayLoad = ({ url, isTopFrame }: { url: string; isTopFrame?: boolean }) => {
    const isShown = SHOWN_ADDRESS.test(url);
    if (!isShown) Linking.openURL(withoutAddedParameters(url)).catch(() => {});
    // Android asks for the page itself only, and doesn't say so.
    const isAllowed = isShown && (isTopFrame === false || mayGoTo?.(url) !== false);
    if (!isAllowed) refused.current = url;
    return isAllowed;
  };
  const start = (shown: string) => {
    if (shown === refused.current) view.current?.goBack();
    else onStarted?.(shown);
    refused.current = "";
  };
  /** A web view that is taken away may tell the same. */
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
        // Android may have run it too early, for the page before.
        injectedJavaScript={props.startScript}
        setSupportMultipleWindows={false}
        allowsBackForwardNavigationGestures
        // Its menu would copy and share a link as it stands in the page, with what the app has added.
        allowsLinkPreview={false}
        allowsInlineMediaPlayback
        // Otherwise it gives the status bar back its former colour whenever a keyboard opens, on any page.
        autoManageStatusBarEnabled={false}
        // On iOS it would stop soon after the finger has left it, unlike every other page.
        decelerationRate="normal"
        // Like the app's own texts, those of its pages keep their designed size.
        textZoom={100}
        // Android saves what a page has to be downloaded, and would tell so in English.
        downloadingMessage="正在下载"
        lackPermissionToDownloadMessage="开启存储权限后才能下载"
        onMessage={({ nativeEvent }) => onMessage?.(nativeEvent.data, nativeEvent.url)}
        // The web view itself would open only what the app has declared beforehand.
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

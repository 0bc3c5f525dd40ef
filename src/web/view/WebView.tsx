import { useImperativeHandle, useRef, useState } from "react";
import { View } from "react-native";
import { WebView as PhoneWebView } from "react-native-webview";
import { captureViewPng } from "../share/captureViewPng";
import type { WebViewProps } from "./WebViewProps";

const FORM = { method: "POST", headers: { "Content-Type": "application/x-www-form-urlencoded" } };

/** A web page inside one of the app's own. */
export function WebView(props: WebViewProps) {
  const { ref, address, form, onMessage, mayGoTo, onHistory, onStarted, onFinished, onFailed } = props;
  const view = useRef<PhoneWebView>(null);
  const area = useRef<View>(null);
  const [restarts, setRestarts] = useState(0);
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
        key={restarts}
        ref={view}
        source={form === undefined ? { uri: address } : { uri: address, body: form, ...FORM }}
        userAgent={props.userAgent}
        injectedJavaScriptBeforeContentLoaded={props.startScript}
        setSupportMultipleWindows={false}
        allowsBackForwardNavigationGestures
        onMessage={({ nativeEvent }) => onMessage?.(nativeEvent.data, nativeEvent.url)}
        // Android asks for the page itself only, and doesn't say so.
        onShouldStartLoadWithRequest={({ url, isTopFrame }) => isTopFrame === false || mayGoTo?.(url) !== false}
        onNavigationStateChange={({ canGoBack }) => onHistory?.(canGoBack)}
        onLoadStart={({ nativeEvent }) => onStarted?.(nativeEvent.url)}
        onLoad={({ nativeEvent }) => onFinished?.(nativeEvent.url)}
        onError={({ nativeEvent }) => onFailed?.(nativeEvent.description)}
        renderError={() => <View />}
        // The system ends a page's process when memory is short: on iOS the view survives it, on Android it doesn't.
        onContentProcessDidTerminate={() => view.current?.reload()}
        onRenderProcessGone={() => setRestarts(restarts + 1)}
        style={{ flex: 1, backgroundColor: "transparent" }}
      />
    </View>
  );
}

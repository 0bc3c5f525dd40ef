import { useImperativeHandle, useRef } from "react";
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
        setSupportMultipleWindows={false}
        allowsBackForwardNavigationGestures
        onMessage={({ nativeEvent }) => onMessage?.(nativeEvent.data, nativeEvent.url)}
        onShouldStartLoadWithRequest={({ url, isTopFrame }) => !isTopFrame || mayGoTo?.(url) !== false}
        onNavigationStateChange={({ canGoBack }) => onHistory?.(canGoBack)}
        onLoadStart={({ nativeEvent }) => onStarted?.(nativeEvent.url)}
        onLoad={({ nativeEvent }) => onFinished?.(nativeEvent.url)}
        onError={({ nativeEvent }) => onFailed?.(nativeEvent.description)}
        renderError={() => <View />}
        onContentProcessDidTerminate={() => view.current?.reload()}
        style={{ flex: 1, backgroundColor: "transparent" }}
      />
    </View>
  );
}

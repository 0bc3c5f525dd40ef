import { observer } from "mobx-react-lite";
import { useEffect, useState } from "react";
import { ActivityIndicator, KeyboardAvoidingView, StyleSheet, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { LoginStateEvent, UserInfoRefreshedEvent } from "@/core/events";
import { isAndroid } from "@/core/host/host";
import { Lifetime } from "@/core/Lifetime";
import { useScreen } from "@/ui_kit/layout/screen";
import type { PageHandle } from "@/ui_kit/navigation/PageHandle";
import type { PageProps } from "@/ui_kit/navigation/pages";
import { usePageState } from "@/ui_kit/navigation/usePageState";
import { forgetWebPhotos } from "@/ui_kit/photos/photoFiles";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { AppBar } from "@/ui_kit/views/AppBar";
import { EmptyImageView } from "@/ui_kit/views/EmptyViews";
import { LoadFailureView } from "@/ui_kit/views/LoadFailureView";
import { registerAppJockeyActions } from "../bridge/appActions";
import { registerAppJsChannels } from "../bridge/appChannels";
import { registerPageActions } from "../bridge/pageActions";
import { WebView } from "../view/WebView";
import { decorateUrl, userAgent } from "./pageAddress";
import { RightActions } from "./RightActions";
import { WebViewPageState } from "./WebViewPageState";

// Channels and actions are loaded with the first web page, so that they don't slow down the start of the app.
registerAppJsChannels();
registerAppJockeyActions();
registerPageActions();
// Deletes photos that were taken for web pages, in case the phone ended the app before it could delete them.
forgetWebPhotos().catch(() => {});

export interface WebPageProps {
  url: string;
  title?: string;
  /** The app's page that contains the web page. */
  page: PageHandle;
  /** Whether the web page is only a part of `page`, such as a tab. */
  isPart?: boolean;
  /** False while this part of the page is hidden. */
  isInView?: boolean;
}

export function WebViewPage({ args: { url, title }, page }: PageProps<"WebViewPage">) {
  return <WebPageView url={url} title={title} page={page} />;
}

/** A web page with its app bar, spinner and failure message. It stays loaded while it is hidden. */
export const WebPageView = observer(function WebPageView({
  url,
  title,
  page,
  isPart = false,
  isInView = true,
}: WebPageProps) {
  const state = usePageState(() => new WebViewPageState({ url, title, page, isPart }));
  useEffect(() => {
    if (isInView) state.cameIntoView();
  }, [state, isInView]);
  const { bottom } = useSafeAreaInsets();
  const hasFailed = state.status === "failed";
  // After a failure the app bar is shown, because the web page can't show its own back button.
  const showsBar = !state.hideAppBar || (hasFailed && !isPart);
  return (
    <View style={[styles.page, !isPart && { paddingBottom: bottom }]}>
      {showsBar && (
        <AppBar
          title={state.title ?? "橙舟"}
          onBack={state.goBack}
          actions={<RightActions actions={state.rightActions} />}
        />
      )}
      {/* On iOS the web view itself keeps its inputs above the keyboard. */}
      <KeyboardAvoidingView behavior="padding" enabled={isAndroid} style={styles.content}>
        {/* The spinner lies behind the web page, which may show its first parts long before it has loaded. */}
        {state.status === "loading" && (
          <View style={styles.cover}>
            <ActivityIndicator color={AppColors.textSecondary} accessibilityLabel="加载中" />
          </View>
        )}
        {state.status === "refused" && <EmptyImageView text="链接无法打开" />}
        {state.isVersionKnown && state.status !== "refused" && <LoadedPage key={state.round} state={state} />}
        {hasFailed && (
          <View style={[styles.cover, styles.failure]}>
            <LoadFailureView message="网络连接失败，请稍后重试" onRetry={state.retry} />
          </View>
        )}
      </KeyboardAvoidingView>
    </View>
  );
});

/** Returns the user agent and the start script, which tell web pages about the app and the session. */
const introduce = (state: WebViewPageState) => ({
  userAgent: userAgent(state.address),
  startScript: state.startScript,
});

/** The web view for one address. After a login or logout, its next page gets a new start script and user agent. */
function LoadedPage({ state }: { state: WebViewPageState }) {
  const screen = useScreen();
  const { top } = useSafeAreaInsets();
  const [address] = useState(() => decorateUrl(state.address, screen, top));
  const [introduction, setIntroduction] = useState(() => introduce(state));
  useEffect(() => {
    const life = new Lifetime();
    for (const event of [LoginStateEvent, UserInfoRefreshedEvent]) {
      life.on(event, () => setIntroduction(introduce(state)));
    }
    return () => life.end();
  }, [state]);
  return (
    <WebView
      ref={state.created}
      address={address}
      {...introduction}
      onMessage={state.onMessage}
      mayGoTo={state.mayGoTo}
      onHistory={state.historyChanged}
      onStarted={state.started}
      onFinished={state.finished}
      onFailed={state.failed}
      onGone={state.gone}
    />
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: AppColors.pageBackground },
  content: { flex: 1 },
  cover: { ...StyleSheet.absoluteFill, alignItems: "center", justifyContent: "center" },
  failure: { backgroundColor: AppColors.pageBackground },
});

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

// The actions come with the first web page, so that the app's start doesn't wait for them.
registerAppJsChannels();
registerAppJockeyActions();
registerPageActions();
// An app that was ended may have left photographs.
forgetWebPhotos().catch(() => {});

export interface WebPageProps {
  url: string;
  title?: string;
  /** The page of the app that it is shown in. */
  page: PageHandle;
  /** Whether it is only a part of that page, such as a tab. */
  isPart?: boolean;
  /** False while that part is hidden. */
  isInView?: boolean;
}

export function WebViewPage({ args: { url, title }, page }: PageProps<"WebViewPage">) {
  return <WebPageView url={url} title={title} page={page} />;
}

/** A web page with the app around it. It keeps what it shows for as long as it is mounted, in view or not. */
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
  // A failed page can't offer its own way back.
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
        {/* Behind the page, whose first parts may show long before the last. */}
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

/** What a web view tells the pages that it loads. */
const introduce = (state: WebViewPageState) => ({
  userAgent: userAgent(state.address),
  startScript: state.startScript,
});

/** The address is made once, for the web view that is made with it. Who is logged in may change until the next page. */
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

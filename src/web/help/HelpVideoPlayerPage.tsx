import { useEvent } from "expo";
import * as ScreenOrientation from "expo-screen-orientation";
import { useVideoPlayer, VideoView } from "expo-video";
import { useEffect } from "react";
import { StatusBar, StyleSheet, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { isIos } from "@/core/host/host";
import { useLightStatusBar } from "@/ui_kit/layout/statusBar";
import type { PageProps } from "@/ui_kit/navigation/pages";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { AppBar } from "@/ui_kit/views/AppBar";
import { LoadFailureView } from "@/ui_kit/views/LoadFailureView";

export function HelpVideoPlayerPage({ args, page }: PageProps<"HelpVideoPlayerPage">) {
  useLightStatusBar(page);
  const { bottom } = useSafeAreaInsets();
  const player = useVideoPlayer(args.url);
  const { status } = useEvent(player, "statusChange", { status: player.status });
  useEffect(() => player.play(), [player]);
  useEffect(() => leaveFullScreen, []);
  return (
    <View style={[styles.page, { paddingBottom: bottom }]}>
      <AppBar
        title="遇到问题"
        backgroundColor="transparent"
        titleColor={AppColors.white}
        backIconColor={AppColors.white}
      />
      {status === "error" ? (
        <LoadFailureView message="视频播放失败，请稍后重试" onRetry={() => player.replaceAsync(args.url)} />
      ) : (
        <VideoView player={player} style={styles.video} />
      )}
    </View>
  );
}

/** Restores the screen's orientation and the status bar, which the player may have changed in full screen. */
function leaveFullScreen(): void {
  if (isIos) StatusBar.setHidden(false);
  ScreenOrientation.lockAsync(ScreenOrientation.OrientationLock.PORTRAIT_UP).catch(() => {});
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: "#000000" },
  video: { flex: 1, minHeight: 0 },
});

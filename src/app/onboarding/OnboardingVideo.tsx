import { useEvent } from "expo";
import { useVideoPlayer, VideoView } from "expo-video";
import { useEffect } from "react";
import { StyleSheet } from "react-native";
import { scaled } from "@/ui_kit/layout/screen";

/** A silent video that plays in a loop while its page is in view. */
export function OnboardingVideo({ source, isInView }: { source: number | undefined; isInView: boolean }) {
  const player = useVideoPlayer(source ?? null, (created) => {
    created.loop = true;
    created.muted = true;
    // Otherwise an iPhone would stop the user's music, although the video is silent.
    created.audioMixingMode = "mixWithOthers";
  });
  const { status } = useEvent(player, "statusChange", { status: player.status });
  const isReady = status === "readyToPlay";
  useEffect(() => {
    if (!isReady) return;
    if (isInView) player.play();
    else player.pause();
  }, [player, isReady, isInView]);
  return (
    <VideoView
      player={player}
      nativeControls={false}
      contentFit="contain"
      // Android's default surface is black before the first frame, and lags behind when the user swipes the page.
      surfaceType="textureView"
      style={[styles.video, { width: scaled(320) }]}
    />
  );
}

const styles = StyleSheet.create({
  video: { aspectRatio: 1, flexShrink: 1, backgroundColor: "transparent" },
});

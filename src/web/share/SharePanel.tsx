import { useRef } from "react";
import { StyleSheet, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { debugPrint } from "@/core/log";
import { isNotEmptyString } from "@/core/text";
import type { PageProps } from "@/ui_kit/navigation/pages";
import { saveCaptureToFile } from "./captures";
import { type ShareTarget, shareLinkToWeChat, sharePosterImage } from "./nativeShares";
import { SharePoster } from "./SharePoster";
import { ShareTargets } from "./ShareTargets";

/** Shares what a web page gave: a link, or a poster made of its picture. */
export function SharePanel({ args, page }: PageProps<"SharePanel">) {
  const poster = useRef<View>(null);
  const { top } = useSafeAreaInsets();
  const { url = "", linkTitle, linkContent } = args;
  const isLink = isNotEmptyString(linkTitle) || isNotEmptyString(linkContent);

  const sharePoster = async (target: ShareTarget) => {
    try {
      await sharePosterImage(await saveCaptureToFile(poster.current, "share.png"), target);
    } catch (error) {
      debugPrint(`share poster: ${(error as Error).message}`);
    }
  };
  const share = (linkTarget: ShareTarget, posterTarget: ShareTarget) => {
    if (isLink) shareLinkToWeChat(linkTitle ?? "", linkContent ?? "", url, linkTarget);
    else sharePoster(posterTarget);
  };

  return (
    <View style={[styles.panel, { paddingTop: top }]}>
      <View style={styles.poster}>{!isNotEmptyString(linkTitle) && <SharePoster ref={poster} {...args} />}</View>
      <ShareTargets
        chatLabel="微信"
        momentsLabel="朋友圈"
        onChat={() => share("shareWeChat", "shareWeChat")}
        onMoments={() => share("shareMoments", "shareWeChatMoments")}
        onCancel={() => page.close()}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  panel: { flex: 1, backgroundColor: "rgba(255, 255, 255, 0.7)" },
  poster: { flex: 1 },
});

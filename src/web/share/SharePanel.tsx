import { useRef } from "react";
import { StyleSheet, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { isNotEmptyString } from "@/core/text";
import type { PageProps } from "@/ui_kit/navigation/pages";
import { drawPicture } from "./drawPicture";
import { type ShareTarget, shareLinkToWeChat, sharePosterImage } from "./nativeShares";
import { SharePoster } from "./SharePoster";
import { ShareTargets } from "./ShareTargets";

/** Shares a link from a web page, or a poster with a picture from a web page. */
export function SharePanel({ args, page }: PageProps<"SharePanel">) {
  const poster = useRef<View>(null);
  const { top } = useSafeAreaInsets();
  const { url = "", linkTitle, linkContent } = args;
  const isLink = isNotEmptyString(linkTitle) || isNotEmptyString(linkContent);

  const sharePoster = async (target: ShareTarget) => {
    const picture = await drawPicture(poster.current, "share.png");
    if (picture) sharePosterImage(picture, target);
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

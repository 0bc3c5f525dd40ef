import { StyleSheet, View } from "react-native";
import type { EntranceItemVO } from "@/api/user/configuration";
import { useIsPainted } from "@/ui_kit/layout/afterPaint";
import { type Screen, useScreen } from "@/ui_kit/layout/screen";
import { LoadedView } from "@/ui_kit/navigation/LoadedView";
import type { PageHandle } from "@/ui_kit/navigation/PageHandle";
import { Picture } from "@/ui_kit/pictures/Picture";
import type { PictureName } from "@/ui_kit/pictures/pictures";
import { bannerCarousel } from "./laterViews";

interface BannersProps {
  banners: EntranceItemVO[];
  /** Whether the banners are higher, to leave room for the user's holdings on them. */
  isTall?: boolean;
  page: PageHandle;
}

/** The colour behind the banners, so that white texts can be read before the placeholder picture is drawn. */
export const BANNER_GROUND = "#F4583F";

/** The aspect ratios of the banners, which are as wide as the screen. */
const shapes = { usual: 1.76, tall: 1.27 };

const pictureHeight = ({ width }: Screen, isTall: boolean) => width / (isTall ? shapes.tall : shapes.usual);

/** Returns the height of the banners, which is at most half of the screen. */
export function bannerHeight(screen: Screen, isTall: boolean): number {
  return Math.min(pictureHeight(screen, isTall), screen.height / 2);
}

/** The banners of the first tab, or a placeholder if they are still loading or there are none. */
export function Banners({ banners, isTall = false, page }: BannersProps) {
  const screen = useScreen();
  const isPainted = useIsPainted();
  const placeholder: PictureName = isTall
    ? "static/images/ic_maintab_fade_login.png"
    : "static/images/ic_maintab_fade.png";
  return (
    <View style={[styles.banners, { height: bannerHeight(screen, isTall) }]}>
      <View style={{ height: pictureHeight(screen, isTall) }}>
        <Picture name={placeholder} behind="cover" />
        {isPainted && banners.length > 0 && (
          <LoadedView source={bannerCarousel} given={{ banners, isTall, placeholder }} page={page} isPart />
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  /** A picture that is too high is cut off at its top, where it has no texts. */
  banners: { justifyContent: "flex-end", overflow: "hidden", backgroundColor: BANNER_GROUND },
});

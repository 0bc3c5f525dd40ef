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
  /** With room for the holdings. */
  isTall?: boolean;
  page: PageHandle;
}

/** Of the app's own picture, so that the white texts over it can be read before it is there. */
export const BANNER_GROUND = "#F4583F";

/** How wide the pictures are for their height. They are as wide as the screen. */
const shapes = { usual: 1.76, tall: 1.27 };

const pictureHeight = ({ width }: Screen, isTall: boolean) => width / (isTall ? shapes.tall : shapes.usual);

/** On a large screen they leave half of it to what follows. */
export function bannerHeight(screen: Screen, isTall: boolean): number {
  return Math.min(pictureHeight(screen, isTall), screen.height / 2);
}

/** The banners at the top of the tab. Until they are there, and without any, the app's own picture has their place. */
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
  /** What is too high for them is cut at its top, where nothing is written. */
  banners: { justifyContent: "flex-end", overflow: "hidden", backgroundColor: BANNER_GROUND },
});

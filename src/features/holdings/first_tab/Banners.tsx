import { View } from "react-native";
import type { EntranceItemVO } from "@/api/user/configuration";
import { useIsPainted } from "@/ui_kit/layout/afterPaint";
import { useScreen } from "@/ui_kit/layout/screen";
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

export function bannerHeight(screenWidth: number, isTall: boolean): number {
  return screenWidth / (isTall ? shapes.tall : shapes.usual);
}

/** The banners at the top of the tab. Until they are there, and without any, the app's own picture has their place. */
export function Banners({ banners, isTall = false, page }: BannersProps) {
  const { width } = useScreen();
  const isPainted = useIsPainted();
  const placeholder: PictureName = isTall
    ? "static/images/ic_maintab_fade_login.png"
    : "static/images/ic_maintab_fade.png";
  return (
    <View style={{ height: bannerHeight(width, isTall), backgroundColor: BANNER_GROUND }}>
      <Picture name={placeholder} behind="cover" />
      {isPainted && banners.length > 0 && (
        <LoadedView source={bannerCarousel} given={{ banners, isTall, placeholder }} page={page} isPart />
      )}
    </View>
  );
}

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

/** How wide a banner is for its height. Wide screens have a wider one of the same height, narrow ones a smaller one. */
const shapes = { usual: [1.76, 1.53], tall: [1.27, 1.15] } as const;

/** The banners at the top of the tab. Until they are there, and without any, the app's own picture has their place. */
export function Banners({ banners, isTall = false, page }: BannersProps) {
  const { width } = useScreen();
  const isPainted = useIsPainted();
  const [usual, wide] = isTall ? shapes.tall : shapes.usual;
  const aspectRatio = width > 375 ? (wide * width) / 375 : usual;
  const placeholder: PictureName = isTall
    ? "static/images/ic_maintab_fade_login.png"
    : "static/images/ic_maintab_fade.png";
  return (
    <View style={{ aspectRatio, backgroundColor: BANNER_GROUND }}>
      <Picture name={placeholder} behind="cover" />
      {isPainted && banners.length > 0 && (
        <LoadedView source={bannerCarousel} given={{ banners, isTall, placeholder }} page={page} isPart />
      )}
    </View>
  );
}

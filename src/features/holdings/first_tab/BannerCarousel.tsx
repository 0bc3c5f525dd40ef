import { StyleSheet } from "react-native";
import type { EntranceItemVO } from "@/api/user/configuration";
import { Analytics } from "@/core/Analytics";
import { useScreen } from "@/ui_kit/layout/screen";
import { useIsPainted } from "@/ui_kit/layout/useIsPainted";
import { FadingImage } from "@/ui_kit/pictures/FadingImage";
import { Picture } from "@/ui_kit/pictures/Picture";
import { Carousel, PageDots } from "@/ui_kit/views/Carousel";
import { Touchable } from "@/ui_kit/views/Touchable";
import { openBanner } from "../common/openBanner";

interface BannerCarouselProps {
  banners: EntranceItemVO[];
  /** A taller one, with room for the holdings. */
  isTall?: boolean;
}

/** How wide a banner is for its height, on usual and on wide screens. */
const shapes = { usual: [1.76, 1.53], tall: [1.27, 1.15] } as const;

/** The banners at the top of the tab. Without any, the app's own picture keeps their place. */
export function BannerCarousel({ banners, isTall = false }: BannerCarouselProps) {
  const { width } = useScreen();
  const isPainted = useIsPainted();
  const [usual, wide] = isTall ? shapes.tall : shapes.usual;
  const size = { aspectRatio: ((width > 375 ? wide : usual) * width) / 375 };
  const placeholder = isTall ? "static/images/ic_maintab_fade_login.png" : "static/images/ic_maintab_fade.png";
  const renderPage = (index: number) => {
    const banner = banners[index];
    if (!banner) return null;
    const press = () => openBanner(banner, () => Analytics.onEvent("TrendsTabClick_tabBanner"));
    const { name, imgLoginUrl, imgUnLoginUrl } = banner;
    return (
      <Touchable label={name} onPress={press} style={styles.page}>
        <FadingImage address={isTall ? imgLoginUrl : imgUnLoginUrl} placeholder={placeholder} style={styles.page} />
      </Touchable>
    );
  };
  if (banners.length === 0 || !isPainted)
    return <Picture name={placeholder} size={{ width, height: width / size.aspectRatio }} />;
  return (
    <Carousel
      count={banners.length}
      renderPage={renderPage}
      indicator={(index) => (
        <PageDots count={banners.length} index={index} style={[styles.dots, isTall && styles.higher]} />
      )}
      style={size}
    />
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  dots: { position: "absolute", bottom: 10, alignSelf: "center" },
  /** Above the foot of the holdings card. */
  higher: { bottom: 18 },
});

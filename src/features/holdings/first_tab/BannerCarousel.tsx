/*
 * Shows the banners as a carousel with dots and opens the tapped one through `openBanner`.
 * `isTall` chooses between the two picture addresses of each banner and also raises the dots. The
 * carousel fills its parent, which has to set the height.
 */
import { StyleSheet } from "react-native";
import type { EntranceItemVO } from "@/api/user/configuration";
import { Analytics } from "@/core/Analytics";
import { FadingImage } from "@/ui_kit/pictures/FadingImage";
import type { PictureName } from "@/ui_kit/pictures/pictures";
import { Carousel, PageDots } from "@/ui_kit/views/Carousel";
import { Touchable } from "@/ui_kit/views/Touchable";
import { openBanner } from "../common/openBanner";

export interface BannerCarouselProps {
  banners: EntranceItemVO[];
  isTall: boolean;
  placeholder: PictureName;
}

export function BannerCarousel({ banners, isTall, placeholder }: BannerCarouselProps) {
  const renderPage = (index: number) => {
    const banner = banners[index];
    // Yields nothing for an index without a banner, for instance if the list has become shorter.
    if (!banner) return null;
    // `openBanner` runs the callback only for banners that open a web page, so a banner that leads
    // to a page of the app isn't logged here.
    const press = () => openBanner(banner, () => Analytics.onEvent("TrendsTabClick_tabBanner"));
    const { name, imgLoginUrl, imgUnLoginUrl } = banner;
    return (
      <Touchable label={name} onPress={press} style={styles.fill}>
        <FadingImage address={isTall ? imgLoginUrl : imgUnLoginUrl} placeholder={placeholder} style={styles.fill} />
      </Touchable>
    );
  };
  return (
    <Carousel
      count={banners.length}
      renderPage={renderPage}
      indicator={(index) => (
        <PageDots count={banners.length} index={index} style={[styles.dots, isTall && styles.higher]} />
      )}
      style={styles.fill}
    />
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  dots: { position: "absolute", bottom: 10, alignSelf: "center" },
  /** Lifts the dots above the white edge that covers the bottom of the picture. */
  higher: { bottom: 18 },
});

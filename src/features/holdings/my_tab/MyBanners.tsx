import { StyleSheet, View } from "react-native";
import type { EntranceItemVO } from "@/api/user/configuration";
import { FadingImage } from "@/ui_kit/pictures/FadingImage";
import { Carousel } from "@/ui_kit/views/Carousel";
import { Touchable } from "@/ui_kit/views/Touchable";
import { openBanner } from "../common/openBanner";
import { BannerIndicator } from "./BannerIndicator";

/** The adverts of the tab 我的. */
export function MyBanners({ banners }: { banners: EntranceItemVO[] }) {
  const renderPage = (index: number) => {
    const banner = banners[index];
    if (!banner) return null;
    return (
      <Touchable label={banner.name} onPress={() => openBanner(banner)} style={styles.page}>
        <FadingImage address={banner.imgUrl} placeholder="static/images/ic_maintab_fade.png" style={styles.picture} />
      </Touchable>
    );
  };
  return (
    <View style={styles.place}>
      <Carousel
        count={banners.length}
        interval={10_000}
        renderPage={renderPage}
        indicator={(index) => <BannerIndicator count={banners.length} index={index} />}
        style={styles.banners}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  place: { paddingTop: 10, paddingHorizontal: 16 },
  banners: { aspectRatio: 4.5 },
  page: { flex: 1 },
  picture: { flex: 1, borderRadius: 8 },
});

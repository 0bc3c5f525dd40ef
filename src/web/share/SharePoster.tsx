import { observer } from "mobx-react-lite";
import type { Ref } from "react";
import { Image, StyleSheet, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { sessionStore } from "@/core/store/SessionStore";
import { isNotEmptyString } from "@/core/text";
import { phoneWidth, scaled, useScreen } from "@/ui_kit/layout/screen";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";
import { defaultAvatar } from "./defaultAvatar";
import { pictureAddress } from "./imageData";
import { PosterCode } from "./PosterCode";
import { SHARE_TARGETS_HEIGHT } from "./ShareTargets";
import { usePictureRatio } from "./usePictureRatio";

interface SharePosterProps {
  /** The view that is shared as a picture. */
  ref: Ref<View>;
  /** The address of the picture. */
  url?: string;
  /** The picture itself, as base64 or as a data address. */
  image?: string;
  qrCodeUrl?: string;
}

const MARGIN = { left: 40, top: 44, right: 40, bottom: 20 };
const FOOTER_HEIGHT = 90;

/**
 * A picture above the user's name, the risk note and a QR code, as large as the screen allows. All parts grow and
 * shrink together, so that the shared picture has no empty sides.
 */
export const SharePoster = observer(function SharePoster({ ref, url, image, qrCodeUrl }: SharePosterProps) {
  const screen = useScreen();
  const { top, bottom } = useSafeAreaInsets();
  const address = url ?? pictureAddress(image);
  const ratio = usePictureRatio(address);
  const margins = MARGIN.left + MARGIN.right;
  const fullWidth = phoneWidth() - margins;
  const footerHeight = isNotEmptyString(qrCodeUrl) ? FOOTER_HEIGHT : 0;
  const fullHeight = (ratio ? fullWidth / ratio : 0) + footerHeight;
  const room = screen.height - top - bottom - SHARE_TARGETS_HEIGHT - MARGIN.top - MARGIN.bottom;
  const scale = Math.min((screen.width - margins) / fullWidth, room / fullHeight);
  const width = fullWidth * scale;
  return (
    <View ref={ref} collapsable={false} style={[styles.poster, { width }]}>
      {!!ratio && <Image source={{ uri: address }} style={{ width, height: width / ratio }} />}
      {isNotEmptyString(qrCodeUrl) && <Footer qrCodeUrl={qrCodeUrl} scale={scale} />}
    </View>
  );
});

function Footer({ qrCodeUrl, scale }: { qrCodeUrl: string; scale: number }) {
  const { user } = sessionStore;
  const [side, space] = [50 * scale, 10 * scale];
  return (
    <View style={[styles.footer, { height: FOOTER_HEIGHT * scale, gap: space, paddingHorizontal: space }]}>
      <Image
        source={{ uri: user?.avatar || defaultAvatar }}
        style={{ width: side, height: side, borderRadius: side }}
      />
      <View style={{ flex: 1, gap: space }}>
        <Label size={15 * scale} weight="500" color={AppColors.textTitle} numberOfLines={1}>
          {user?.userName ?? "岚石用户"}
        </Label>
        <Label size={scaled(10) * scale} weight="300" lineHeight={1.5} color={AppColors.textSecondary}>
          基金有风险，投资需谨慎
        </Label>
      </View>
      <PosterCode text={qrCodeUrl} size={side} />
    </View>
  );
}

const styles = StyleSheet.create({
  poster: {
    alignSelf: "center",
    marginTop: MARGIN.top,
    marginBottom: MARGIN.bottom,
    backgroundColor: AppColors.white,
    boxShadow: "0 4px 20px rgba(0, 0, 0, 0.1)",
  },
  footer: { flexDirection: "row", alignItems: "center" },
});

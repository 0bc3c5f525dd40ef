import { observer } from "mobx-react-lite";
import type { Ref } from "react";
import { Image, StyleSheet, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { sessionStore } from "@/core/store/SessionStore";
import { isNotEmptyString } from "@/core/text";
import { scaled, useScreen } from "@/ui_kit/layout/screen";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";
import { defaultAvatar } from "./defaultAvatar";
import { pictureAddress } from "./imageData";
import { PosterCode } from "./PosterCode";
import { SHARE_TARGETS_HEIGHT } from "./ShareTargets";
import { usePictureRatio } from "./usePictureRatio";

interface SharePosterProps {
  /** What is captured when the poster is shared. */
  ref: Ref<View>;
  /** The address of the picture. */
  url?: string;
  /** The picture itself in base64, also as a data address. */
  image?: string;
  qrCodeUrl?: string;
}

const MARGIN = { left: 40, top: 44, right: 40, bottom: 20 };
const FOOTER_HEIGHT = 90;

/** A picture with the user's name, the risk note and a QR code beneath. */
export const SharePoster = observer(function SharePoster({ ref, url, image, qrCodeUrl }: SharePosterProps) {
  const screen = useScreen();
  const { top, bottom } = useSafeAreaInsets();
  const width = screen.width - MARGIN.left - MARGIN.right;
  const room = screen.height - top - bottom - SHARE_TARGETS_HEIGHT;
  const height = room - MARGIN.top - MARGIN.bottom - FOOTER_HEIGHT;
  return (
    <View ref={ref} collapsable={false} style={[styles.poster, { width }]}>
      <FittedPicture address={url ?? pictureAddress(image)} width={width} height={height} />
      {isNotEmptyString(qrCodeUrl) && <Footer qrCodeUrl={qrCodeUrl} />}
    </View>
  );
});

/** As wide as it may be, and whole. */
function FittedPicture({ address, width, height }: { address?: string; width: number; height: number }) {
  const ratio = usePictureRatio(address);
  if (!address || !ratio) return null;
  const shownWidth = Math.min(width, height * ratio);
  return <Image source={{ uri: address }} style={{ width: shownWidth, height: shownWidth / ratio }} />;
}

function Footer({ qrCodeUrl }: { qrCodeUrl: string }) {
  const { user } = sessionStore;
  return (
    <View style={styles.footer}>
      <Image source={{ uri: user?.avatar || defaultAvatar }} style={styles.avatar} />
      <View style={styles.texts}>
        <Label size={15} weight="500" color={AppColors.textTitle} numberOfLines={1}>
          {user?.userName ?? "岚石用户"}
        </Label>
        <Label size={scaled(10)} weight="300" lineHeight={1.5} color={AppColors.textSecondary}>
          基金有风险，投资需谨慎
        </Label>
      </View>
      <PosterCode text={qrCodeUrl} size={50} />
    </View>
  );
}

const styles = StyleSheet.create({
  poster: {
    marginLeft: MARGIN.left,
    marginTop: MARGIN.top,
    marginBottom: MARGIN.bottom,
    alignItems: "center",
    backgroundColor: AppColors.white,
    boxShadow: "0 4px 20px rgba(0, 0, 0, 0.1)",
  },
  footer: {
    alignSelf: "stretch",
    height: FOOTER_HEIGHT,
    flexDirection: "row",
    alignItems: "center",
    gap: 10,
    paddingHorizontal: 10,
  },
  avatar: { width: 50, height: 50, borderRadius: 25 },
  texts: { flex: 1, gap: 10 },
});

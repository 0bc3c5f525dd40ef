import { type Ref, useRef, useState } from "react";
import { Image, StyleSheet, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { oneAtATime } from "@/core/oneAtATime";
import { DialogBuilder } from "@/ui_kit/dialog/DialogBuilder";
import { useScreen } from "@/ui_kit/layout/screen";
import { Picture } from "@/ui_kit/pictures/Picture";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";
import type { PictureFile } from "./captures";
import { drawPicture } from "./drawPicture";
import type { ShareTarget } from "./nativeShares";
import { PosterCode } from "./PosterCode";
import { reportShareTask } from "./reportShareTask";
import { SHARE_TARGETS_HEIGHT, ShareTargets } from "./ShareTargets";
import { usePictureRatio } from "./usePictureRatio";

/** The heights of the poster's picture and footer, divided by the poster's width. */
const PICTURE_SHAPE = 2.17;
const FOOTER_SHAPE = 1 / 3;
/** In points. The poster's width in the design. `sized` converts lengths of the design to the poster's real size. */
const DESIGN_WIDTH = 225;
const SPACE = 12;

interface PosterSheetOptions {
  /** The text of the QR code. */
  qrText: string;
  /** A picture of the page that is shared. Without it there is no poster. */
  capturedFile?: PictureFile;
  onShare: (target: ShareTarget, poster: PictureFile | undefined) => void;
  /** Called when the user closes the message about the reward for sharing. */
  onDone?: () => void;
}

/** Offers a picture of the page, with the logo and a QR code beneath, for sharing. */
export function showSharePosterSheet(options: PosterSheetOptions): DialogBuilder {
  const dialog = new DialogBuilder();
  dialog.width = "fill";
  dialog.gravity = "bottom";
  dialog.backgroundColor = "transparent";
  dialog.add(<SharePosterSheet {...options} onClose={() => dialog.dismiss()} />);
  return dialog.show();
}

function SharePosterSheet({
  qrText,
  capturedFile,
  onShare,
  onDone,
  onClose,
}: PosterSheetOptions & { onClose: () => void }) {
  const poster = useRef<View>(null);
  const [once] = useState(oneAtATime);
  const share = (target: ShareTarget) =>
    once(async () => {
      const file = capturedFile && (await drawPicture(poster.current));
      if (capturedFile && !file) return;
      onClose();
      onShare(target, file);
      reportShareTask(onDone);
    });
  return (
    <>
      {capturedFile && <Poster ref={poster} picture={capturedFile.uri} qrText={qrText} />}
      <ShareTargets
        chatLabel="微信好友"
        momentsLabel="微信朋友圈"
        onChat={() => share("shareWeChat")}
        onMoments={() => share("shareWeChatMoments")}
        onCancel={onClose}
      />
    </>
  );
}

/** A tall picture above a footer. Both shrink together on a low screen. */
function Poster({ ref, picture, qrText }: { ref: Ref<View>; picture: string; qrText: string }) {
  const screen = useScreen();
  const { top, bottom } = useSafeAreaInsets();
  const ratio = usePictureRatio(picture);
  const height = screen.height - top - bottom - SHARE_TARGETS_HEIGHT - 2 * SPACE;
  const room = height / (PICTURE_SHAPE + FOOTER_SHAPE);
  const width = Math.min(screen.width * 0.6, room);
  const footerHeight = width * FOOTER_SHAPE;
  const sized = (length: number) => (length * width) / DESIGN_WIDTH;
  return (
    <View ref={ref} collapsable={false} style={[styles.poster, { width }]}>
      <View style={[styles.picture, { height: width * PICTURE_SHAPE }]}>
        {!!ratio && <Image source={{ uri: picture }} style={{ width, height: width / ratio }} />}
      </View>
      <View style={[styles.footer, { height: footerHeight, gap: sized(5), paddingHorizontal: sized(8) }]}>
        <Picture name="static/images/qlo_round_logo.png" size={sized(35)} />
        <View style={styles.texts}>
          <Label size={sized(12)} weight="500">
            岚石橙舟
          </Label>
          <Label size={sized(9)} lineHeight={1.5} font="DIN-Regular" color={AppColors.textHint}>
            基金有风险,投资需谨慎
          </Label>
        </View>
        <PosterCode text={qrText} size={footerHeight - sized(16)} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  poster: { marginVertical: SPACE, backgroundColor: AppColors.white },
  picture: { overflow: "hidden" },
  footer: { flexDirection: "row", alignItems: "center" },
  texts: { flex: 1 },
});

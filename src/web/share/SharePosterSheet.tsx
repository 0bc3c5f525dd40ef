import { useRef } from "react";
import { Image, StyleSheet, View } from "react-native";
import QRCode from "react-native-qrcode-svg";
import { debugPrint } from "@/core/log";
import { DialogBuilder } from "@/ui_kit/dialog/DialogBuilder";
import { useScreen } from "@/ui_kit/layout/screen";
import { Picture } from "@/ui_kit/pictures/Picture";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";
import { type PictureFile, saveCaptureToFile } from "./captures";
import type { ShareTarget } from "./nativeShares";
import { reportShareTask } from "./reportShareTask";
import { ShareTargets } from "./ShareTargets";

export interface PosterSheetOptions {
  /** What the QR code says. */
  qrText: string;
  /** A picture of the calling page; without one there is no poster. */
  capturedFile?: PictureFile;
  onShare: (target: ShareTarget, poster: PictureFile | undefined) => void;
  /** The user has been told of the reward for sharing. */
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
  const isSharing = useRef(false);
  const share = async (target: ShareTarget) => {
    if (isSharing.current) return;
    isSharing.current = true;
    const file = capturedFile && (await capturePoster(poster.current));
    onClose();
    onShare(target, file);
    reportShareTask(onDone);
  };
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

async function capturePoster(view: View | null): Promise<PictureFile | undefined> {
  try {
    return await saveCaptureToFile(view, `${Date.now()}.png`);
  } catch (error) {
    debugPrint(`share poster: ${(error as Error).message}`);
    return undefined;
  }
}

function Poster({ ref, picture, qrText }: { ref: React.Ref<View>; picture: string; qrText: string }) {
  const screen = useScreen();
  const footerHeight = screen.width / 5;
  const width = screen.width - 2 * footerHeight;
  return (
    <View ref={ref} collapsable={false} style={[styles.poster, { width }]}>
      <Image source={{ uri: picture }} style={{ width, height: width * 2.17 }} resizeMode="contain" />
      <View style={[styles.footer, { height: footerHeight }]}>
        <Picture name="static/images/qlo_round_logo.png" size={35} />
        <View style={styles.texts}>
          <Label size={12} weight="500" font="DIN-Medium">
            岚石橙舟
          </Label>
          <Label size={9} lineHeight={1.5} font="DIN-Regular" color={AppColors.textHint}>
            基金有风险,投资需谨慎
          </Label>
        </View>
        <QRCode value={qrText} size={footerHeight - 16} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  poster: { marginBottom: 12, backgroundColor: AppColors.white },
  footer: { flexDirection: "row", alignItems: "center", gap: 5, paddingHorizontal: 8 },
  texts: { flex: 1 },
});

/*
 * Captures the fund's page, offers the picture in a share sheet and sends the finished poster to
 * the chosen target. The capture has to come first, because the sheet builds on its file, and the
 * loading indicator covers the wait.
 */
import type { View } from "react-native";
import { Analytics } from "@/core/Analytics";
import { appUtilsStore } from "@/core/store/appStores";
import { withLoading } from "@/ui_kit/dialog/loading";
import type { PictureFile } from "@/web/share/captures";
import { drawPicture } from "@/web/share/drawPicture";
import { inviteLink, type ShareTarget, shareMiniProgramWithPoster, sharePosterImage } from "@/web/share/nativeShares";
import { showSharePosterSheet } from "@/web/share/SharePosterSheet";
import type { FundShown } from "./FundShown";

const INVITATION_CODE = "P0700200";

/** Lets the user share a picture of the fund's page as it is on the screen. */
export async function shareFund(fund: FundShown, page: View | null): Promise<void> {
  Analytics.onEvent("FundDetailShareClick");
  const capturedFile = await withLoading(() => drawPicture(page));
  // Without a picture there is nothing to share, so the sheet stays closed.
  if (!capturedFile) return;
  showSharePosterSheet({
    qrText: inviteLink(INVITATION_CODE),
    capturedFile,
    // Choosing a target does nothing if no poster comes with it.
    onShare: (target, poster) => poster && sendPoster(fund, target, poster),
  });
}

function sendPoster({ code, name }: FundShown, target: ShareTarget, poster: PictureFile): void {
  if (target === "shareWeChat") {
    // An empty title from the store gives way to the fund's name.
    const title = appUtilsStore.shareMinFundTitle() || name;
    shareMiniProgramWithPoster(poster, title, name, `trade/#/FundDetail?code=${code}`);
    Analytics.onEvent("FundDetailWechaShareClick");
  } else if (target === "shareWeChatMoments") {
    sharePosterImage(poster, target);
    Analytics.onEvent("FundDetailPYQShareClick");
  }
}

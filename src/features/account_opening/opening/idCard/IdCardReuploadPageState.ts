import { IdCardInfoVO } from "@/api/upload/UploadApi";
import { Analytics } from "@/core/Analytics";
import { toastFailure } from "@/ui_kit/dialog/alerts";
import { showToast } from "@/ui_kit/dialog/toast";
import { pushPage } from "@/ui_kit/navigation/navigation";
import type { PageHandle } from "@/ui_kit/navigation/PageHandle";
import type { IdCardReuploadArguments } from "../arguments";
import { IdCardCapture } from "./IdCardCapture";

/** Captures the identity card of a user who already has a fund account. */
export class IdCardReuploadPageState {
  readonly card: IdCardCapture;

  constructor(
    page: PageHandle,
    private readonly args: IdCardReuploadArguments = {},
  ) {
    this.card = new IdCardCapture({
      page,
      certificateNo: args.certificateNo,
      onUnrecognised: (message, error) => toastFailure(error, message),
    });
  }

  start(): void {
    this.card.start();
  }

  submit(): void {
    const { portrait, emblem, isComplete } = this.card;
    Analytics.onEvent(isComplete ? "UploadIDCardNextSuccess" : "UploadIDCardNextFailed");
    if (!isComplete) {
      showToast("证件信息不完整");
      return;
    }
    const { custName, gender, onDone, source } = this.args;
    const idCard = IdCardInfoVO.read({
      ...portrait.texts,
      ...emblem.texts,
      custName: custName || portrait.texts?.custName,
      gender: gender || portrait.texts?.gender,
      nationality: "CN",
      idCardFrontPath: portrait.address,
      idCardBackPath: emblem.address,
    });
    pushPage("PersonalCardAuthInfoPage", { idCard, onDone, source });
  }
}

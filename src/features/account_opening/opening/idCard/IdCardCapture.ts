import { type IdCardOcrVO, type IdCardSide, UploadApi } from "@/api/upload/UploadApi";
import { NativeBridgeApi } from "@/core/host/NativeBridgeApi";
import type { NativeReply } from "@/core/host/NativeHost";
import { sessionStore } from "@/core/store/SessionStore";
import { tellFailure, toastFailure } from "@/ui_kit/dialog/alerts";
import { withLoading } from "@/ui_kit/dialog/loading";
import { showToast } from "@/ui_kit/dialog/toast";
import { submitForm } from "@/ui_kit/forms/submitForm";
import type { PageHandle } from "@/ui_kit/navigation/PageHandle";
import { askForPicture } from "@/ui_kit/permissions/askForPicture";
import { moveToMemory } from "@/ui_kit/photos/photoFiles";
import type { Photo } from "@/ui_kit/photos/photos";
import { showActionSheetPicker } from "@/ui_kit/pickers/actionSheets";
import { textPickerItems } from "@/ui_kit/pickers/pickerItems";
import { CardSide } from "./CardSide";
import {
  type EmblemTexts,
  type PortraitTexts,
  problemOf,
  recognisedEmblem,
  recognisedPortrait,
  scannedEmblem,
  scannedPortrait,
  sideOf,
} from "./recognition";

interface IdCardCaptureOptions {
  page: PageHandle;
  /**
   * Called if no identity card can be read in a picture from the album. `error` is set if the picture couldn't be
   * opened or the request has failed.
   */
  onUnrecognised: (message: string, error?: unknown) => void;
  /** The number that the identity card must have. If it is missing, any card is accepted. */
  certificateNo?: string;
  /** Whether the first scan discards pictures that the user has chosen from the album before. */
  beginsAnewWithScan?: boolean;
}

const SCAN = "拍照识别";
const ALBUM = "相册识别";
const PURPOSE = "上传照片和认证";
/** In bytes. Larger pictures from the album are compressed before they are sent. */
const LARGEST_PHOTO = 1_024_000;

/** Captures both sides of an identity card, each with the phone's scanner or from the album. */
export class IdCardCapture {
  readonly portrait = new CardSide<PortraitTexts>();
  readonly emblem = new CardSide<EmblemTexts>();
  private hasScanned = false;

  constructor(private readonly options: IdCardCaptureOptions) {}

  start(): void {
    this.options.page.onNativeMessage((message) => this.onNativeMessage(message));
  }

  get isComplete(): boolean {
    return this.portrait.status === "ready" && this.emblem.status === "ready";
  }

  /** Lets the user choose between the scanner and the album. */
  choose(side: IdCardSide): void {
    showActionSheetPicker("请选择识别类型", textPickerItems([SCAN, ALBUM]), (way) => {
      if (way === SCAN) this.scan();
      else askForPicture("相册", PURPOSE, () => this.pickFromAlbum(side));
    });
  }

  /** Uploads the scanned picture of a side. Also called to retry a failed upload. */
  async upload(side: IdCardSide): Promise<void> {
    const send = async (file: string) => {
      const { url = "" } = await UploadApi.uploadIdCardImage(side, file);
      return { address: url, photo: await moveToMemory(file) };
    };
    try {
      await withLoading(() => this.side(side).upload(send));
    } catch (error) {
      toastFailure(error);
    }
  }

  private side(side: IdCardSide): CardSide<PortraitTexts> | CardSide<EmblemTexts> {
    return side === "1" ? this.portrait : this.emblem;
  }

  /** Opens the scanner, which recognises by itself which side of the card it sees. */
  private scan(): void {
    askForPicture("相机", PURPOSE, () => NativeBridgeApi.tell("authIdCard"));
  }

  private onNativeMessage({ replyMap }: NativeReply): boolean {
    if (replyMap?.methodname !== "goBackIdCardBean") return false;
    if (this.options.beginsAnewWithScan && !this.hasScanned) {
      this.portrait.dropPhoto();
      this.emblem.dropPhoto();
    }
    this.hasScanned = true;
    this.takeScan((key) => (typeof replyMap[key] === "string" ? replyMap[key] : ""));
    return true;
  }

  private takeScan(value: (key: string) => string): void {
    const path = value("OriImagePath");
    const photo = path.startsWith("/") ? `file://${path}` : path;
    if (value("isFront") !== "1") {
      this.emblem.scanned(scannedEmblem(value), photo);
      this.upload("2");
      return;
    }
    const portrait = scannedPortrait(value);
    if (!portrait.custName || !portrait.certificateNo) showToast("未能识别您的证件信息,您可以尝试重新上传");
    else if (this.accepts(portrait)) {
      this.portrait.scanned(portrait, photo);
      this.upload("1");
    }
  }

  private async pickFromAlbum(side: IdCardSide): Promise<void> {
    const tell = (error: unknown) =>
      tellFailure(error, () => this.options.onUnrecognised("识别证件失败,请重新上传", error));
    const photo = await pickPhoto().catch(tell);
    if (photo) await submitForm(async () => this.takePhoto(side, await recognise(side, photo)), tell);
  }

  private takePhoto(side: IdCardSide, { card, photo }: RecognisedPhoto): void {
    const problem = problemOf(card);
    if (problem) this.options.onUnrecognised(problem);
    else if (sideOf(card) !== side) {
      showToast(side === "1" ? "请上传证件人像面照片" : "请上传证件国徽面照片");
      this.side(side).dropPhoto();
    } else if (side === "2") this.emblem.recognised(recognisedEmblem(card), photo);
    else {
      const portrait = recognisedPortrait(card);
      if (this.accepts(portrait)) this.portrait.recognised(portrait, photo);
    }
  }

  /** Returns whether the card has the required number. If not, tells the user so and drops the earlier picture. */
  private accepts({ certificateNo }: PortraitTexts): boolean {
    const wanted = this.options.certificateNo;
    if (!wanted || wanted.toUpperCase() === certificateNo.toUpperCase()) return true;
    showToast("上传证件与实名认证证件不一致");
    this.portrait.dropPhoto();
    return false;
  }
}

/** The module for pictures, which is loaded when the user first opens the album. */
const photoTools = () => import("@/ui_kit/photos/photos");

async function pickPhoto(): Promise<Photo | undefined> {
  return (await photoTools()).pickPhoto();
}

interface RecognisedPhoto {
  /** The texts that the back-end has recognised in the picture. */
  card: IdCardOcrVO;
  /** The address of the picture in memory. */
  photo: string;
}

async function recognise(side: IdCardSide, picked: Photo): Promise<RecognisedPhoto> {
  const { sendPhoto } = await photoTools();
  return sendPhoto(picked, LARGEST_PHOTO, async (file) => ({
    card: await UploadApi.recognizeIdCard(side, sessionStore.user?.mobile, file, `${Date.now()}ocr${side}.jpg`),
    photo: await moveToMemory(file),
  }));
}

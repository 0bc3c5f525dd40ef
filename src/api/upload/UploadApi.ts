import { addresses } from "@/core/config/addresses";
import { BaseApi, type Endpoint, recordReply } from "@/core/net/BaseApi";
import { type RecordOf, record, text } from "@/core/record";
import { formFile } from "./formFile";

export const UploadedFileVO = record({ namespace: text, url: text, publicUrl: text });
export type UploadedFileVO = RecordOf<typeof UploadedFileVO>;

/**
 * The texts recognised on one side of an identity card. The expiry date is on the side with the national emblem, all
 * other texts are on the side with the portrait.
 */
export const IdCardOcrVO = record({
  /** "0" is the identity card. */
  certificateType: text,
  certificateNo: text,
  custName: text,
  expireDate: text,
  /** "1" is male. */
  gender: text,
  birthday: text,
  address: text,
  ethnicity: text,
});
export type IdCardOcrVO = RecordOf<typeof IdCardOcrVO>;

/** An identity card's data, for the page on which the user confirms it. Dates are written "yyyyMMdd". */
export const IdCardInfoVO = record({
  custName: text,
  expireDate: text,
  certificateNo: text,
  nationality: text,
  address: text,
  birthday: text,
  idCardBackPath: text,
  idCardFrontPath: text,
  face: text,
  personalType: text,
  /** "1" is male, "0" female. */
  gender: text,
});
export type IdCardInfoVO = RecordOf<typeof IdCardInfoVO>;

/** The side of an identity card: "1" has the portrait, "2" the national emblem. */
export type IdCardSide = "1" | "2";

const uploads = new BaseApi(addresses.uploadApi);

const idCardImage: Endpoint<UploadedFileVO> = {
  method: "POST",
  path: "/upload/user/idcard",
  reply: recordReply(UploadedFileVO),
  message: "图片上传失败,请稍后重试",
  failsWithData: true,
};

const idCardOcr: Endpoint<IdCardOcrVO> = {
  method: "POST",
  path: "/user/idcard/ocr",
  reply: recordReply(IdCardOcrVO),
  message: "图片识别异常,请稍后重试",
  failsWithData: true,
};

const avatar: Endpoint<string> = {
  method: "POST",
  path: "/user/avatar/upload",
  reply: { fromData: (data) => (typeof data === "string" ? data : "") },
  message: "图片识别异常,请稍后重试",
  failsWithData: true,
};

/** Uploads pictures. `image` is a picture's address on the phone. */
export const UploadApi = {
  async uploadIdCardImage(side: IdCardSide, image: string): Promise<UploadedFileVO> {
    const form = new FormData();
    form.append("type", side);
    form.append("idCard", await formFile(image, `${Date.now()}.png`));
    return uploads.uploadForm(idCardImage, form);
  },

  async recognizeIdCard(
    side: IdCardSide,
    mobile: string | undefined,
    image: string,
    fileName: string,
  ): Promise<IdCardOcrVO> {
    const form = new FormData();
    form.append("type", side);
    if (mobile) form.append("mobile", mobile);
    form.append("file", await formFile(image, fileName));
    return uploads.uploadForm(idCardOcr, form);
  },

  /** Completes with the address of the uploaded picture. */
  async uploadAvatar(image: string, fileName: string): Promise<string> {
    const form = new FormData();
    form.append("file", await formFile(image, fileName));
    return uploads.uploadForm(avatar, form);
  },
};

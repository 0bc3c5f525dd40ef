import type { IdCardOcrVO, IdCardSide } from "@/api/upload/UploadApi";
import type { OpeningDraftVO } from "@/api/user/opening";
import { birthdayIn, expiryIn } from "./cardDays";

/** The texts on the card's side with the portrait. Dates are "yyyyMMdd". The gender is "1" for men, "0" for women. */
export type PortraitTexts = Required<
  Pick<OpeningDraftVO, "custName" | "certificateNo" | "gender" | "address" | "birthday">
>;
/** The texts on the card's side with the national emblem. */
export type EmblemTexts = Required<Pick<OpeningDraftVO, "expireDate">>;

type Value = (key: string) => string;

const IDENTITY_CARD = "0";

/** Converts the texts that the phone's scanner has read. */
export function scannedPortrait(value: Value): PortraitTexts {
  const certificateNo = value("IdCard");
  return {
    custName: value("Name"),
    certificateNo,
    gender: value("Sex") === "男" ? "1" : "0",
    address: value("Address"),
    birthday: birthdayIn(value("Birthday"), certificateNo),
  };
}

export function scannedEmblem(value: Value): EmblemTexts {
  return { expireDate: expiryIn(value("Validity")) };
}

/** Returns why the texts recognised by the back-end can't be used. Empty if they can. */
export function problemOf(card: IdCardOcrVO): string {
  if (card.certificateType !== IDENTITY_CARD) return "证件类型异常,非身份证类型";
  if (!card.certificateNo) return card.expireDate ? "" : "未能识别您的证件信息,您可以尝试重新上传";
  const { custName, gender, address, ethnicity, birthday } = card;
  const isComplete = custName && gender && address && ethnicity && birthday;
  return isComplete ? "" : "识别到的人像面信息不完整,请确认您的证件照片是否清晰完整";
}

export function sideOf(card: IdCardOcrVO): IdCardSide {
  return card.certificateNo ? "1" : "2";
}

export function recognisedPortrait(card: IdCardOcrVO): PortraitTexts {
  const { custName = "", certificateNo = "", address = "", birthday = "" } = card;
  return {
    custName,
    certificateNo,
    gender: card.gender === "1" ? "1" : "0",
    address,
    birthday: birthdayIn(birthday, certificateNo),
  };
}

export function recognisedEmblem({ expireDate = "" }: IdCardOcrVO): EmblemTexts {
  return { expireDate: expiryIn(expireDate) };
}

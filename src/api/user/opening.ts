import { recordReply } from "@/core/net/BaseApi";
import { type RecordOf, record, text, truth } from "@/core/record";
import { UserInfoVO } from "@/core/store/UserInfoVO";
import { isNotEmptyString } from "@/core/text";
import { upperCaseCertificate } from "./certificate";
import { ClientBindInfoVO } from "./registration";
import { get, post } from "./userCentre";
import { configItem, saveConfigItem } from "./userConfig";

/** A user's unfinished application for a fund account, which the back-end keeps. */
export const OpeningDraftVO = record({
  actualCtrlType: text,
  certificateType: text,
  idCardBackPath: text,
  idCardFrontPath: text,
  nationality: text,
  email: text,
  vocationCode: text,
  contactAddress: text,
  creditRecord: text,
  badCreditRecord: truth,
  taxesType: text,
  taxesPlace: text,
  taxesNo: text,
  birthCountry: text,
  custName: text,
  actualCtrlSelf: truth,
  expireDate: text,
  certificateNo: text,
  gender: text,
  birthday: text,
  address: text,
  beneficiarySelf: truth,
  bankCardNo: text,
  bankMobile: text,
  bankName: text,
  bankSerial: text,
  sdcardImgPath: text,
  sdcardImgPathBack: text,
  /** Whether the user has completed the step in which they upload their identity card. */
  historyIdCard: truth,
  /** Whether the user has completed the step in which they enter their personal data. */
  historyUserBasicsInfo: truth,
  province: text,
  city: text,
  county: text,
  street: text,
  selfControll: truth,
  actualCtrlName: text,
  actualCtrlIdType: text,
  actualCtrlAddr: text,
  actualCtrlDate: text,
  actualCtrlIdNo: text,
  actualCtrlTelNo: text,
  beneficiaryType: text,
  beneficiaryIdType: text,
  beneficiaryName: text,
  beneficiaryAddr: text,
  beneficiaryDate: text,
  beneficiaryIdNo: text,
});
export type OpeningDraftVO = RecordOf<typeof OpeningDraftVO>;

const identityFields = ["custName", "certificateNo", "expireDate", "address", "birthday", "gender"] as const;

/** The identity card that the user last uploaded, as the back-end recognised it. */
const LatestIdCardVO = record({
  faceImgUrl: text,
  backImgUrl: text,
  custName: text,
  certificateNo: text,
  expireDate: text,
  address: text,
  birthday: text,
  gender: text,
});

export const FundAccountBindResultVO = record({ applySerialNo: text, mobile: text });
export type FundAccountBindResultVO = RecordOf<typeof FundAccountBindResultVO>;

const OPENING_DRAFT = "openClient";

export const openingApi = {
  /** Stores a JSON text as the draft. "" deletes the stored one. */
  saveOpeningDraft: (draft: string) => saveConfigItem(OPENING_DRAFT, draft),

  /**
   * Completes with `undefined` if there is no readable draft. Rejects if the request fails, because there may be a
   * draft.
   */
  async getOpeningDraft(): Promise<OpeningDraftVO | undefined> {
    const draft = await configItem(OPENING_DRAFT);
    try {
      return draft ? OpeningDraftVO.read(JSON.parse(draft)) : undefined;
    } catch {
      return undefined;
    }
  },

  /**
   * Adds the last uploaded identity card to the draft: its pictures, and texts that the draft lacks. If data is still
   * missing, the draft stays as it is, and this completes with `undefined`.
   */
  async getLatestIdOcr(draft: OpeningDraftVO): Promise<OpeningDraftVO | undefined> {
    const card = await get("/upload/user/latestIdOcr", recordReply(LatestIdCardVO));
    const identity = identityFields.map((field) => [field, draft[field] || card[field]]);
    const isComplete = [card.faceImgUrl, card.backImgUrl, ...identity.map(([, value]) => value)].every(
      isNotEmptyString,
    );
    if (!isComplete) return undefined;
    return Object.assign(draft, Object.fromEntries(identity), {
      idCardFrontPath: card.faceImgUrl,
      idCardBackPath: card.backImgUrl,
    });
  },

  /** Loads whether the owner of this ID number has a fund account already, and their mobile number. */
  getFundClientInfo: (certificateNo: string) =>
    get("/user/client/kingdomClientInfo", recordReply(ClientBindInfoVO), { certificateNo }),

  openClient: (application: Record<string, unknown>) =>
    post("/user/client/open", recordReply(UserInfoVO), application, { routable: true, failsWithData: true }),

  /** Links a fund account that was opened elsewhere to the logged-in user. */
  bindFundAccount: (certificateNo: string, tradePasswd: string) =>
    post(
      "/user/mobile/bindKingdomAccount",
      recordReply(FundAccountBindResultVO),
      { certificateNo: upperCaseCertificate(certificateNo), tradePasswd },
      { routable: true, failsWithData: true },
    ),
};

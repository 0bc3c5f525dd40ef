import { recordReply } from "@/core/net/BaseApi";
import { repeatAfterCaptcha } from "@/core/net/captcha";
import { type RecordOf, record, text, truth } from "@/core/record";
import { UserInfoVO } from "@/core/store/UserInfoVO";
import { isNotEmptyString } from "@/core/text";
import { upperCaseCertificate } from "./certificate";
import { ClientBindInfoVO } from "./registration";
import { get, post } from "./userCentre";
import { configItem, saveConfigItem } from "./userConfig";

/** How far a user has come with opening an account; the back-end keeps it. */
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
  /** The identity card's step is done. */
  historyIdCard: truth,
  /** The personal information's step is done. */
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

let latestDraft = "";

export const openingApi = {
  /** `draft` is the JSON text of a draft, or "" to forget it. Nobody waits for it to be kept after a captcha. */
  async saveOpeningDraft(draft: string): Promise<void> {
    latestDraft = draft;
    const save = () => saveConfigItem(OPENING_DRAFT, draft);
    await save().catch((error) => {
      repeatAfterCaptcha(
        error,
        () => draft === latestDraft,
        () => save().catch(() => {}),
      );
      throw error;
    });
  },

  /** Completes with nothing when no draft is kept, or none that can be read: a failure may hide one. */
  async getOpeningDraft(): Promise<OpeningDraftVO | undefined> {
    const draft = await configItem(OPENING_DRAFT);
    try {
      return draft ? OpeningDraftVO.read(JSON.parse(draft)) : undefined;
    } catch {
      return undefined;
    }
  },

  /**
   * Puts the last uploaded identity card into the draft: its pictures, and its texts where the draft has none.
   * Completes with nothing, the draft unchanged, when the two together don't tell who the user is.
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

  /** Whether the certificate belongs to a client already, and how to reach that one. */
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

import {
  listReply,
  optionalListReply,
  type ReplyReader,
  recordReply,
  successReply,
  withData,
} from "@/core/net/BaseApi";
import { integer, list, type RecordOf, type RecordType, real, record, text, truth } from "@/core/record";
import { isNotEmptyString } from "@/core/text";
import { upperCaseCertificate } from "./certificate";
import { VerifyResultVO } from "./registration";
import { RiskResultVO } from "./riskAssessment";
import { fieldsOf, get, post } from "./userCentre";

const channelFields = {
  alias: text,
  bankDesc: text,
  bankId: text,
  bankLogo: text,
  bankName: text,
  /** Identifies a card or bank to the back-end, together with `capitalMode`. */
  bankSerial: text,
  bankSerialName: text,
  capitalMode: text,
  capitalModeName: text,
  detailFundWay: text,
  discount: text,
  feeRate: text,
  limitDesc: text,
  perDay: real,
  perMonth: real,
  perTrade: real,
  recommended: truth,
  remit: truth,
  status: text,
  supportFast: truth,
  supportResetPwd: truth,
  tradeCount: text,
};

/** A bank whose cards can pay, with its limits. */
export const BankChannelVO = record(channelFields);
export type BankChannelVO = RecordOf<typeof BankChannelVO>;

/** A bank card of the user, or a bank in the list of limits. */
export const PaymentCardVO = record({
  ...channelFields,
  availableBalance: real,
  bankCardNo: text,
  /** The owner's mobile number, as their bank knows it. */
  bankMobile: text,
  clientNo: text,
  moneyAccount: text,
  tradeAccountNo: text,
  unbindable: truth,
});
export type PaymentCardVO = RecordOf<typeof PaymentCardVO>;

export const PaymentCardListVO = record({ payments: list(PaymentCardVO).leftOut() });
export type PaymentCardListVO = RecordOf<typeof PaymentCardListVO>;

/** A bank card that the user can register for remittances (汇款交易). `remitAdded` says whether they have done so. */
export const RemitCardVO = record({
  bankSerial: text,
  capitalMode: text,
  displayName: text,
  id: integer,
  logo: text,
  rank: integer,
  remit: truth,
  remitAdded: truth,
});
export type RemitCardVO = RecordOf<typeof RemitCardVO>;

export const CardSmsResultVO = record({ bankSerialNo: text, waitTime: integer });
export type CardSmsResultVO = RecordOf<typeof CardSmsResultVO>;

/** `url` opens the bank's app, in which the user approves the card. */
export const BankIdentifyResultVO = record({ applySerialNo: text, comType: text, url: text });
export type BankIdentifyResultVO = RecordOf<typeof BankIdentifyResultVO>;

/** A bank card with which the user can prove who they are. */
export const IdentityBankCardVO = record({
  displayName: text,
  id: integer,
  logo: text,
  rank: integer,
  bankSerial: text,
  capitalMode: text,
});
export type IdentityBankCardVO = RecordOf<typeof IdentityBankCardVO>;

export const IdentityBankCardListVO = record({ bankCards: list(IdentityBankCardVO).leftOut() });
export type IdentityBankCardListVO = RecordOf<typeof IdentityBankCardListVO>;

/** A card that the user approves in their bank's app. */
export interface CardSigning {
  capitalMode: string;
  bankCardNo: string;
  bankSerial: string;
  certificateNo: string;
  custName: string;
  mobile: string;
}

const BANK_CHANNELS = "/channel/bankChannels";

/** Sends one step of binding a card. The request may go over the phone's native HTTP stack. */
function bindingStep<T>(path: string, type: RecordType<T>, body: object): Promise<T> {
  return post(path, recordReply(type), body, { routable: true, failsWithData: true });
}

/** Sends one step of binding a card that the user approves in their bank's app. */
function signingStep(path: string, card: CardSigning): Promise<BankIdentifyResultVO> {
  const fields = fieldsOf(card, "capitalMode", "bankCardNo", "bankSerial", "certificateNo", "custName", "mobile");
  return post(path, recordReply(BankIdentifyResultVO), { certificateType: "0", ...fields });
}

const allChannels: ReplyReader<PaymentCardListVO> = {
  fromData: (data) => {
    const payments = list(PaymentCardVO).read(data);
    return payments.length > 0 ? { payments } : {};
  },
};

export const bankCardsApi = {
  /**
   * Loads the banks that a card number can belong to. `queryType` is "0" for the first card of a new fund account, "1"
   * for a further card.
   */
  getBankChannelsForCard: (bankCardNo: string, queryType: string) =>
    get(BANK_CHANNELS, optionalListReply(BankChannelVO), { bankCardNo, queryType }),

  getBankChannels: () => get(BANK_CHANNELS, allChannels, { queryType: "0" }),

  sendBankCardAuthCode: (card: {
    bankCardNo: string;
    certificateNo: string;
    custName: string;
    mobile: string;
    /** Whether the card is to prove who the user is, because they have forgotten the trade password. */
    resetPasswd?: boolean;
    bankSerial?: string;
    capitalMode?: string;
  }) =>
    bindingStep("/user/sendBankCardAuthCode", VerifyResultVO, {
      bankCardNo: card.bankCardNo,
      certificateNo: upperCaseCertificate(card.certificateNo),
      certificateType: "0",
      ...fieldsOf(card, "custName", "mobile", "resetPasswd", "bankSerial", "capitalMode"),
    }),

  verifyBankCardAuthCode: (bankSerialNo: string, authCode: string, mobile: string) =>
    bindingStep("/user/verifyBankCardAuthCode", VerifyResultVO, { bankSerialNo, authCode, mobile }),

  sendBankCardIdentity: ({
    bankCardNo,
    mobile,
    bankSerial,
    capitalMode,
  }: {
    bankCardNo: string;
    mobile: string;
    bankSerial?: string;
    capitalMode?: string;
  }) => bindingStep("/user/sendBankCardIdentity", CardSmsResultVO, { bankCardNo, mobile, bankSerial, capitalMode }),

  addPaymentCard: ({
    tradePasswd,
    ...card
  }: {
    applySerialNo: string;
    bankCardNo: string;
    bankMobile: string;
    bankName: string;
    bankSerial: string;
    capitalMode: string;
    /** The new trade password. Only set to link a fund account that was opened elsewhere. */
    tradePasswd?: string;
  }) =>
    bindingStep("/user/payment/card/add", RiskResultVO, {
      ...fieldsOf(card, "applySerialNo", "bankCardNo", "bankMobile", "bankName"),
      bankProvince: "",
      ...fieldsOf(card, "bankSerial", "capitalMode"),
      ...(isNotEmptyString(tradePasswd) && { tradePasswd }),
    }),

  getBoundCards: () => get("/user/payment/binded", { fromEnvelope: ({ data }) => PaymentCardListVO.read(data ?? {}) }),

  deletePaymentCard: (bankSerial: string, capitalMode: string, passwd: string) =>
    post("/user/payment/card/del", successReply, { bankSerial, capitalMode, passwd }),

  getRemitCards: () => get("/user/payment/remitCards", listReply(RemitCardVO)),

  addRemitCard: (branch: {
    bankBranchName: string;
    bankSubBranchName: string;
    bankCity: string;
    bankProvince: string;
    bankSerial: string;
    capitalMode: string;
  }) =>
    post(
      "/user/payment/card/addRemit",
      withData({ fromEnvelope: ({ code }) => code }),
      fieldsOf(branch, "bankBranchName", "bankSubBranchName", "bankCity", "bankProvince", "bankSerial", "capitalMode"),
    ),

  /**
   * Begins the approval of a card in the bank's app. The reply contains an `applySerialNo` if the card was approved
   * before.
   */
  sendPaymentIdentify: (card: CardSigning) => signingStep("/user/payment/identifySend", card),

  /** Loads the result of the approval. The reply contains an `applySerialNo` once the user has approved the card. */
  receivePaymentIdentify: (card: CardSigning) => signingStep("/user/payment/identifyReceive", card),

  listIdentityCards: ({
    applySerialNo,
    custName,
    certificateNo,
    mobile,
  }: {
    applySerialNo?: string;
    custName: string;
    certificateNo: string;
    mobile: string;
  }) =>
    post("/user/payment/cards", recordReply(IdentityBankCardListVO), {
      ...(isNotEmptyString(applySerialNo) && { applySerialNo }),
      certificateNo: upperCaseCertificate(certificateNo),
      certificateType: "0",
      custName,
      mobile,
    }),
};

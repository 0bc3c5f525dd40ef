/** An investor with a fund account, which was opened with this app or elsewhere. */
export interface Client {
  clientNo: string;
  taAccountId: string;
  /** The client's personal details, with the app's field names. */
  info: ClientDetails;
  tradePassword: string;
  wrongTradePasswords: number;
  /** Whether the trade password must be changed before the next trade. */
  tradePasswordExpired: boolean;
  /** The password that the phone stores behind a fingerprint or face check, in place of the trade password. */
  bioPassword?: string;
  status: "normal" | "closing" | "closed";
  /** The identity card: "0" missing, "1" approved, "2" under review, "4" refused. */
  ocrStatus: string;
  risk?: RiskResult;
  cards: Card[];
  /** Whether the identity was proven with a bank card. */
  bankCardAuthed: boolean;
  accreditedInvestor: boolean;
  /** The application as accredited investor: "0" none, "1" approved, "2" under review, "4" refused. */
  accreditedApprovalStatus: string;
}

export interface ClientDetails {
  mobile: string;
  custName: string;
  certificateNo: string;
  /** "yyyyMMdd". */
  expireDate: string;
  [name: string]: string | boolean | undefined;
}

export interface RiskResult {
  /** "01" (most careful) to "05". */
  ability: string;
  answer: string;
  day: string;
  expiresOn: string;
}

export interface Card {
  bankSerial: string;
  bankCardNo: string;
  /** The owner's mobile number, as the bank knows it. */
  bankMobile: string;
  /** The account that holds the funds bought with this card. */
  tradeAccountNo: string;
  remitAdded: boolean;
  unbindable: boolean;
}

export function newClient(clientNo: string, info: ClientDetails, tradePassword: string): Client {
  return {
    clientNo,
    taAccountId: `98${clientNo.padStart(10, "0")}`,
    info,
    tradePassword,
    wrongTradePasswords: 0,
    tradePasswordExpired: false,
    status: "normal",
    ocrStatus: "1",
    cards: [],
    bankCardAuthed: true,
    accreditedInvestor: false,
    accreditedApprovalStatus: "0",
  };
}

export function newCard({
  bankSerial,
  bankCardNo,
  bankMobile,
}: Pick<Card, "bankSerial" | "bankCardNo" | "bankMobile">): Card {
  return {
    bankSerial,
    bankCardNo,
    bankMobile,
    tradeAccountNo: `${bankSerial}${bankCardNo.slice(-6)}`,
    remitAdded: false,
    unbindable: true,
  };
}

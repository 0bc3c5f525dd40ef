import { Refusal } from "../endpoint";
import type { Card } from "../world/Client";

/** A bank whose cards can pay. The app identifies a bank by `bankSerial` and `capitalMode` together. */
export interface Bank {
  bankSerial: string;
  capitalMode: string;
  bankName: string;
  /** The first digits of the bank's card numbers. */
  prefix: string;
  /** In yuan, like the next two limits. 0 means no limit. */
  perTrade: number;
  perDay: number;
  perMonth: number;
  recommended: boolean;
  /** Whether the bank's cards can only pay by remittance. */
  remit: boolean;
}

/** The bank whose cards are confirmed in the bank's own app. */
export const APP_SIGNING_BANK = "ZH01";

function bank(
  bankSerial: string,
  bankName: string,
  prefix: string,
  [perTrade, perDay, perMonth]: [number, number, number],
  more: Partial<Bank> = {},
): Bank {
  const limits = { perTrade, perDay, perMonth };
  return { bankSerial, capitalMode: "1", bankName, prefix, ...limits, recommended: false, remit: false, ...more };
}

/** The banks in the order of the app's list of limits. */
export const banks: Bank[] = [
  bank(APP_SIGNING_BANK, "招商银行", "621483", [50_000, 200_000, 0], { capitalMode: "6", recommended: true }),
  bank("JH01", "江海银行", "620002", [50_000, 500_000, 0], { recommended: true }),
  bank("YS01", "云山银行", "620003", [20_000, 100_000, 1_000_000]),
  bank("HY01", "华岳银行", "620004", [100_000, 500_000, 5_000_000]),
  bank("DL01", "东篱银行", "620005", [50_000, 50_000, 0]),
  bank("CT01", "长汀银行", "620006", [10_000, 50_000, 500_000]),
  bank("BC01", "北川银行", "620007", [50_000, 100_000, 0]),
  bank("WJ01", "望江银行", "620008", [200_000, 1_000_000, 0]),
  bank("NP01", "南屏银行", "620009", [5_000, 50_000, 100_000]),
  bank("QH01", "青禾农商银行", "620010", [20_000, 20_000, 0]),
  bank("XG01", "星港银行", "620011", [0, 0, 0], { remit: true }),
];

/** The `bankSerial` of digital-yuan wallets. */
export const WALLET_BANK = "BW01";

/** Digital-yuan wallets count as cards of this bank, which the list of limits leaves out. */
const digitalYuan = bank(WALLET_BANK, "数字人民币钱包", "0028", [20_000, 50_000, 0], { capitalMode: "8" });

export function bankOfCard(cardNo: string): Bank | undefined {
  return [...banks, digitalYuan].find(({ prefix }) => cardNo.startsWith(prefix));
}

/** Like `bankOfCard`, but rejects the request if the bank is unknown. */
export function supportedBank(cardNo: unknown): Bank {
  const bank = bankOfCard(String(cardNo));
  if (!bank) throw new Refusal("A1120", "暂不支持该银行卡");
  return bank;
}

export function bankOf({ bankSerial }: { bankSerial: string }): Bank {
  return banks.find((bank) => bank.bankSerial === bankSerial) ?? digitalYuan;
}

export function bankLogo({ bankSerial }: { bankSerial: string }): string {
  return `/files/user/banks/${bankSerial}.svg`;
}

/** Returns a bank as a payment method, with the app's field names. */
export function bankChannel(bank: Bank) {
  const { prefix: _, ...facts } = bank;
  return {
    ...facts,
    alias: bank.bankName,
    bankId: bank.bankSerial,
    bankLogo: bankLogo(bank),
    bankSerialName: bank.bankName,
    status: "1",
    supportFast: true,
    supportResetPwd: true,
  };
}

/** Returns a bound card as a payment method. */
export function paymentCard(card: Card) {
  const { bankCardNo, bankMobile, tradeAccountNo, unbindable } = card;
  const hiddenNo = `${bankCardNo.slice(0, 6)}****${bankCardNo.slice(-4)}`;
  return { ...bankChannel(bankOf(card)), bankCardNo: hiddenNo, bankMobile, tradeAccountNo, unbindable };
}

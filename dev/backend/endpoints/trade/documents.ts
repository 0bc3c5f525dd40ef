/*
 * Supplies the documents and the notice about holding periods for a trade form. One table feeds
 * both the form's list and the short list of types, so their numbers and titles can't drift apart.
 */
import type { Fund } from "../../world/Fund";

/**
 * Each `file` is the name of a PDF under `/files/documents/`, without its extension.
 */
const documents = [
  { textNo: "1", file: "productSummary", title: "基金产品资料概要", userPrompt: true },
  { textNo: "2", file: "investorRights", title: "投资者权益须知", userPrompt: false },
  { textNo: "3", file: "serviceAgreement", title: "网上交易服务协议", userPrompt: false },
];

/** Returns the documents of a trade form. Those with `userPrompt` have to be read before the order. */
export function unreadFiles({ name, rolling, holdingDays }: Fund, origin: string) {
  return {
    rollProduct: rolling ?? false,
    lockupDesc: lockupText({ rolling, holdingDays }),
    unreadFileList: documents.map(({ textNo, file, title, userPrompt }) => ({
      textAddress: `${origin}/files/documents/${file}.pdf`,
      textName: userPrompt ? `${name}${title}` : title,
      textNo,
      textType: textNo,
      version: "1.0",
      userPrompt,
    })),
  };
}

export const unreadFileTypes = documents.map(({ textNo, title }) => ({ index: textNo, label: title }));

export function lockupText({ rolling, holdingDays }: Pick<Fund, "rolling" | "holdingDays">): string {
  // No holding days, or 0, means an empty text, even for a rolling fund.
  if (!holdingDays) return "";
  return rolling
    ? `本基金每${holdingDays}天为一个运作期，仅可在每期到期日赎回`
    : `本基金每份份额持有满${holdingDays}天后方可赎回`;
}

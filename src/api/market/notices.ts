import { integer, type RecordOf, record, text } from "@/core/record";

/** A document that the fund house has published about a fund. */
export const FundNoticeVO = record({
  title: text,
  date: text,
  /** 1 for regular notices, 2 for extraordinary ones, 3 for legal documents. */
  type: integer,
  url: text,
  coverUrl: text,
});
export type FundNoticeVO = RecordOf<typeof FundNoticeVO>;

export const FundDividendVO = record({
  registrationDate: text,
  exDividendDate: text,
  paymentDate: text,
  /** In yuan, for ten shares. */
  tenDividend: text,
});
export type FundDividendVO = RecordOf<typeof FundDividendVO>;

const categories: Record<number, string> = { 1: "定期公告", 2: "临时公告", 3: "法律文件" };

export function noticeCategoryText(type: number | undefined): string {
  return categories[type ?? 0] ?? "其他公告";
}

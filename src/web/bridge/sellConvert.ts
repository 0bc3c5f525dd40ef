import { integer, type RecordOf, record, text, truth } from "@/core/record";

const sale = {
  code: text.or(""),
  name: text.or(""),
  redeemable: truth.or(false),
  convertible: truth.or(false),
  riskLevel: integer,
};
export const SaleParams = record(sale);

/** With the fund that the shares are to become. */
export const ConversionParams = record({ ...sale, targetCode: text, targetName: text });
export type ConversionParams = RecordOf<typeof ConversionParams>;

import { asText, type RecordOf, record, truth } from "@/core/record";
import { fundCode, riskLevel } from "./openers";

const sale = {
  code: fundCode.or(""),
  name: asText.or(""),
  redeemable: truth.or(false),
  convertible: truth.or(false),
  riskLevel,
};
export const SaleParams = record(sale);

/** The params of a conversion: the fund to sell, and the fund to buy with the money. */
export const ConversionParams = record({ ...sale, targetCode: fundCode, targetName: asText });
export type ConversionParams = RecordOf<typeof ConversionParams>;

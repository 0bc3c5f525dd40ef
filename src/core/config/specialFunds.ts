import examples from "./examples.json";

/** Index funds whose pages show how expensive the stocks of their index are. */
export const valuedFundCodes = (
  process.env.EXPO_PUBLIC_VALUED_FUND_CODES || examples.EXPO_PUBLIC_VALUED_FUND_CODES
).split(",");

/** The fund that can only be bought with a personal pension account. */
export const pensionFundCode = process.env.EXPO_PUBLIC_PENSION_FUND_CODE || "TVSG01";

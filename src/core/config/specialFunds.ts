import examples from "./examples.json";

/** Index funds whose pages tell how dear their index is. */
export const valuedFundCodes = (
  process.env.EXPO_PUBLIC_VALUED_FUND_CODES || examples.EXPO_PUBLIC_VALUED_FUND_CODES
).split(",");

/** The fund that is sold through personal pension accounts alone. */
export const pensionFundCode = process.env.EXPO_PUBLIC_PENSION_FUND_CODE || "TVSG01";

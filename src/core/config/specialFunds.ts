/** Index funds whose pages tell how dear their index is. */
export const valuedFundCodes = (
  process.env.EXPO_PUBLIC_VALUED_FUND_CODES ?? "000093,000095,000099,000101,000109,000115,000133,000137"
).split(",");

/** The fund that is sold through personal pension accounts alone. */
export const pensionFundCode = process.env.EXPO_PUBLIC_PENSION_FUND_CODE ?? "TVSG01";

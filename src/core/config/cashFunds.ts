import examples from "./examples.json";

/** The money-market fund behind the cash account 泉钱袋. */
export const cashFundCode = process.env.EXPO_PUBLIC_CASH_FUND_CODE || examples.EXPO_PUBLIC_CASH_FUND_CODE;

/** The former fund of 泉钱袋. Users who still hold it are asked to switch to the new one. */
export const formerCashFundCode =
  process.env.EXPO_PUBLIC_FORMER_CASH_FUND_CODE || examples.EXPO_PUBLIC_FORMER_CASH_FUND_CODE;

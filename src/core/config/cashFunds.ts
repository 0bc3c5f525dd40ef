import examples from "./examples.json";

/** The money-market fund behind the cash account 泉钱袋. */
export const cashFundCode = process.env.EXPO_PUBLIC_CASH_FUND_CODE || examples.EXPO_PUBLIC_CASH_FUND_CODE;

/** The fund that was behind it before; who still holds that one is asked to move on. */
export const formerCashFundCode =
  process.env.EXPO_PUBLIC_FORMER_CASH_FUND_CODE || examples.EXPO_PUBLIC_FORMER_CASH_FUND_CODE;

/**
 * The settings of a build. Each comes from an environment variable when the bundle is made; what stands here is the
 * value without one.
 */

/** Chooses all addresses, see addresses.ts. Development builds talk to the server that served them. */
export const environmentIndex = Number(process.env.EXPO_PUBLIC_ENVIRONMENT || (__DEV__ ? 4 : 2));

export const apiVersion = process.env.EXPO_PUBLIC_API_VERSION ?? "1";

export const appLogApplicationId = process.env.EXPO_PUBLIC_APP_LOG_ID ?? "";

/** The key of the encrypted local log: 16 digits, also used as its initialisation vector. */
export const logEncryptionKey = process.env.EXPO_PUBLIC_LOG_KEY ?? "";

/** The address of the operator's customer-service conversation in WeChat. */
export const customerServiceLink =
  process.env.EXPO_PUBLIC_CUSTOMER_SERVICE_LINK ?? "https://work.weixin.qq.com/kfid/example";

/** The telephone number of the customer service. */
export const customerServiceHotline = process.env.EXPO_PUBLIC_CUSTOMER_SERVICE_HOTLINE ?? "400-000-0000";

/** The company's own web site, as it is shown. */
export const companySite = process.env.EXPO_PUBLIC_COMPANY_SITE ?? "www.lanshifund.example";

/** The account of the company's mini program in WeChat. */
export const miniProgramId = process.env.EXPO_PUBLIC_MINI_PROGRAM_ID ?? "gh_example";

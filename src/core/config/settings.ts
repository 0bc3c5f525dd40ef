import examples from "./examples.json";

/**
 * The settings of a build. Each comes from an environment variable when the bundle is made. Where an example stands for
 * it, only development and tests do without: a release that lacks it doesn't build. docs/release.md lists them all.
 */

/** Chooses all addresses, see addresses.ts. Development builds talk to the server that served them. */
export const environmentIndex = Number(process.env.EXPO_PUBLIC_ENVIRONMENT || (__DEV__ ? 4 : 2));

/** The company's servers and sites lie beneath it. */
export const domain = process.env.EXPO_PUBLIC_DOMAIN || examples.EXPO_PUBLIC_DOMAIN;

export const apiVersion = process.env.EXPO_PUBLIC_API_VERSION || "1";

export const appLogApplicationId = process.env.EXPO_PUBLIC_APP_LOG_ID || examples.EXPO_PUBLIC_APP_LOG_ID;

/** The key of the encrypted local log: 16 digits, also used as its initialisation vector. */
export const logEncryptionKey = process.env.EXPO_PUBLIC_LOG_KEY || examples.EXPO_PUBLIC_LOG_KEY;

/** The address of the operator's customer-service conversation in WeChat. */
export const customerServiceLink =
  process.env.EXPO_PUBLIC_CUSTOMER_SERVICE_LINK || examples.EXPO_PUBLIC_CUSTOMER_SERVICE_LINK;

/** The telephone number of the customer service. */
export const customerServiceHotline =
  process.env.EXPO_PUBLIC_CUSTOMER_SERVICE_HOTLINE || examples.EXPO_PUBLIC_CUSTOMER_SERVICE_HOTLINE;

/** The company's own web site, as it is shown. */
export const companySite = process.env.EXPO_PUBLIC_COMPANY_SITE || examples.EXPO_PUBLIC_COMPANY_SITE;

/** The account of the company's mini program in WeChat. */
export const miniProgramId = process.env.EXPO_PUBLIC_MINI_PROGRAM_ID || examples.EXPO_PUBLIC_MINI_PROGRAM_ID;

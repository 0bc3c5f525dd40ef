import examples from "./examples.json";

/**
 * The settings of a build, read from environment variables when the app is bundled. Development and tests fall back to
 * the values in examples.json. A release can't be built without settings of its own. docs/release.md lists them all.
 */

/** Selects the addresses in addresses.ts. Development builds use the server that has served them. */
export const environmentIndex = Number(process.env.EXPO_PUBLIC_ENVIRONMENT || (__DEV__ ? 4 : 2));

/** The domain of the company's servers and web sites. */
export const domain = process.env.EXPO_PUBLIC_DOMAIN || examples.EXPO_PUBLIC_DOMAIN;

export const apiVersion = process.env.EXPO_PUBLIC_API_VERSION || "1";

export const appLogApplicationId = process.env.EXPO_PUBLIC_APP_LOG_ID || examples.EXPO_PUBLIC_APP_LOG_ID;

/** The key of the encrypted local log: 16 digits, also used as its initialisation vector. */
export const logEncryptionKey = process.env.EXPO_PUBLIC_LOG_KEY || examples.EXPO_PUBLIC_LOG_KEY;

/** The address of the customer service's conversation in WeChat. */
export const customerServiceLink =
  process.env.EXPO_PUBLIC_CUSTOMER_SERVICE_LINK || examples.EXPO_PUBLIC_CUSTOMER_SERVICE_LINK;

export const customerServiceHotline =
  process.env.EXPO_PUBLIC_CUSTOMER_SERVICE_HOTLINE || examples.EXPO_PUBLIC_CUSTOMER_SERVICE_HOTLINE;

/** The company's web site, as shown to users. */
export const companySite = process.env.EXPO_PUBLIC_COMPANY_SITE || examples.EXPO_PUBLIC_COMPANY_SITE;

/** Identifies the company's mini program in WeChat, which opens shared pages. */
export const miniProgramId = process.env.EXPO_PUBLIC_MINI_PROGRAM_ID || examples.EXPO_PUBLIC_MINI_PROGRAM_ID;

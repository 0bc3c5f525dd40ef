import { developmentOrigin } from "./developmentOrigin";
import { environmentIndex } from "./settings";

/** Every address the app talks to; those of the back-end end with a slash. */
export interface Addresses {
  userApi: string;
  marketApi: string;
  tradeApi: string;
  uploadApi: string;
  /** The native host's own HTTP stack. */
  nativeHttp: string;
  logUpload: string;
  tradeSite: string;
  activitySite: string;
  communitySite: string;
  contentSite: string;
  promotionSite: string;
  /** Configuration files and videos. */
  files: string;
  /** Agreements and rules, see documents.ts. */
  documents: string;
  /** What the introduction tells, and whether it is shown. */
  onboardingConfig: string;
}

function ofEnvironment(api: string, web: string, paths: typeof testPaths): Addresses {
  return {
    userApi: `https://user.${api}/api/`,
    marketApi: `https://market.${api}/api/`,
    tradeApi: `https://trade.${api}/api/`,
    uploadApi: `https://upload.${api}/api/`,
    nativeHttp: `https://secure.${api}/api`,
    logUpload: `https://log.${api}/logan/logan/upload.json`,
    tradeSite: `https://m.${web}${paths.trade}`,
    activitySite: `https://m.${web}${paths.activity}`,
    communitySite: `https://m.${web}/community/#/`,
    contentSite: `https://content.${web}`,
    promotionSite: `https://app.${web}`,
    files: `https://files.${web}`,
    documents: `https://files.${web}`,
    onboardingConfig: `https://files.${web}/qlo/onboard/${paths.onboarding}.json`,
  };
}

/** One server that plays them all. */
function ofOneServer(origin: string): Addresses {
  return {
    userApi: `${origin}/api/`,
    marketApi: `${origin}/api/`,
    tradeApi: `${origin}/api/`,
    uploadApi: `${origin}/api/`,
    nativeHttp: `${origin}/api`,
    logUpload: `${origin}/api/logan/logan/upload.json`,
    tradeSite: `${origin}/sites/trade`,
    activitySite: `${origin}/sites/activity`,
    communitySite: `${origin}/sites/community/#/`,
    contentSite: `${origin}/sites/content`,
    promotionSite: `${origin}/sites/promotion`,
    files: `${origin}/files`,
    documents: `${origin}/files/documents`,
    onboardingConfig: `${origin}/files/qlo/onboard/${testPaths.onboarding}.json`,
  };
}

const testPaths = { trade: "/retail-trade-web", activity: "", onboarding: "appOnboardConfig-debug" };
const productionPaths = { trade: "/trade", activity: "/activity", onboarding: "appOnboardConfig" };

/** Index 4 is the development server; every index that isn't listed is production. */
export function addressesOf(index: number): Addresses {
  switch (index) {
    case 0:
      return ofEnvironment("internal.lanshifund.example", "internal.lanshifund.example", testPaths);
    case 1:
      return ofEnvironment("test.lanshifund.example", "test.lanshifund.example", testPaths);
    case 4:
      return ofOneServer(developmentOrigin());
    case 5:
      return ofOneServer("http://dev.internal.lanshifund.example:9050");
    default:
      return ofEnvironment("lanshifund.example", "lanshifund.example", productionPaths);
  }
}

export const addresses = addressesOf(environmentIndex);

import { developmentOrigin } from "./developmentOrigin";
import { domain, environmentIndex } from "./settings";

/**
 * The addresses of the back-end's services and of the company's web sites. `userApi` to `uploadApi` end with a slash.
 */
export interface Addresses {
  userApi: string;
  marketApi: string;
  tradeApi: string;
  uploadApi: string;
  /** The address for requests over the phone's native HTTP stack. */
  nativeHttp: string;
  logUpload: string;
  tradeSite: string;
  activitySite: string;
  communitySite: string;
  /** Articles, and pages about the company. */
  contentSite: string;
  promotionSite: string;
  /** Configuration files, pictures and videos. */
  files: string;
  /** Agreements and rules, see documents.ts. */
  documents: string;
  /** The file that says whether new users see the introduction, and contains its texts. */
  onboardingConfig: string;
}

function ofEnvironment(host: string, paths: typeof testPaths): Addresses {
  return {
    userApi: `https://user.${host}/api/`,
    marketApi: `https://market.${host}/api/`,
    tradeApi: `https://trade.${host}/api/`,
    uploadApi: `https://upload.${host}/api/`,
    nativeHttp: `https://secure.${host}/api`,
    logUpload: `https://log.${host}/logan/logan/upload.json`,
    tradeSite: `https://m.${host}${paths.trade}`,
    activitySite: `https://m.${host}${paths.activity}`,
    communitySite: `https://m.${host}/community/#/`,
    contentSite: `https://m.${host}${paths.content}`,
    promotionSite: `https://app.${host}`,
    files: `https://files.${host}`,
    documents: `https://files.${host}`,
    onboardingConfig: `https://files.${host}/qlo/onboard/${paths.onboarding}.json`,
  };
}

/** For development: a single server simulates all services and web sites. */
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

const testPaths = { trade: "/retail-trade-web", activity: "", content: "", onboarding: "appOnboardConfig-debug" };
const productionPaths = { trade: "/trade", activity: "/activity", content: "/qlo", onboarding: "appOnboardConfig" };

/** Index 4 is the server that has served this development build. An index that isn't listed stands for production. */
export function addressesOf(index: number): Addresses {
  switch (index) {
    case 0:
      return ofEnvironment(`internal.${domain}`, testPaths);
    case 1:
      return ofEnvironment(`test.${domain}`, testPaths);
    case 4:
      return ofOneServer(developmentOrigin());
    case 5:
      return ofOneServer(`http://dev.internal.${domain}:9050`);
    default:
      return ofEnvironment(domain, productionPaths);
  }
}

export const addresses = addressesOf(environmentIndex);

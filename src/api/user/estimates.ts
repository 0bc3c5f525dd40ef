import { listReply, successReply, withData } from "@/core/net/BaseApi";
import { integer, list, type RecordOf, real, record, text, truth } from "@/core/record";
import { sessionStore } from "@/core/store/SessionStore";
import type { AdSlotItemVO } from "./configuration";
import { get, post } from "./userCentre";

/** An estimate of a fund's net value at this moment. */
export const NavEstimateVO = record({
  estimatedNavDate: integer,
  productCode: text,
  /** In percent. */
  estimatedChange: real,
  estimatedNav: real,
  estimatedNavUpdatable: truth,
});
export type NavEstimateVO = RecordOf<typeof NavEstimateVO>;

export const ProductIndicatorVO = record({ code: text, type: text, value: real });
export type ProductIndicatorVO = RecordOf<typeof ProductIndicatorVO>;

const indicators = list(ProductIndicatorVO);

export const estimatesApi = {
  /** Stores the user's consent to see estimates. */
  enableNavEstimate: () => post("/user/updateUserConfig", successReply, { openEstimate: true }),

  /**
   * `productCodes` are separated by commas. A guest's request contains the consent to see estimates (`openEstimate`),
   * because the back-end only stores that of logged-in users.
   */
  getNavEstimates: (productCodes: string) =>
    get("/market/fund/navEstimate", listReply(NavEstimateVO), {
      ...(!sessionStore.isLoggedIn && { openEstimate: true }),
      productCodes,
    }),

  /** Loads the returns of the funds in the first tab's advert. Completes with `undefined` if it has no funds. */
  async getProductIndicators(items: AdSlotItemVO[]): Promise<ProductIndicatorVO[] | undefined> {
    if (items.length === 0) return undefined;
    return post(
      "/market/fund/productIndicators",
      withData({ fromEnvelope: ({ data }) => (Array.isArray(data) ? indicators.read(data) : []) }),
      {
        list: items.map(({ changeType, fundCode }) => ({
          periodType: changeType,
          code: fundCode,
          typeList: ["YIELD"],
        })),
      },
    );
  },
};

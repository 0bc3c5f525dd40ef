import { listReply, successReply, withData } from "@/core/net/BaseApi";
import { integer, list, type RecordOf, real, record, text, truth } from "@/core/record";
import { sessionStore } from "@/core/store/SessionStore";
import type { AdSlotItemVO } from "./configuration";
import { get, post } from "./userCentre";

/** What a fund's net value probably is at this moment of the day. */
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
  /** Keeps the user's consent to see estimates. */
  enableNavEstimate: () => post("/user/updateUserConfig", successReply, { openEstimate: true }),

  /** `productCodes` are separated by commas. Who isn't logged in has agreed on the device alone. */
  getNavEstimates: (productCodes: string) =>
    get("/market/fund/navEstimate", listReply(NavEstimateVO), {
      ...(!sessionStore.isLoggedIn && { openEstimate: true }),
      productCodes,
    }),

  /** The yields of the ad slot's funds, to be matched by fund code; nothing when the slot is empty. */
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

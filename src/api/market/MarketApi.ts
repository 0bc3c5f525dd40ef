import { launchApi } from "./launch";
import { versionApi } from "./version";

/** Market data: each operation completes with its record or fails with an `ApiError`. */
export const MarketApi = {
  ...launchApi,
  ...versionApi,
};

import { MarketApi } from "@/api/market/MarketApi";
import type { ManagerTabVO } from "@/api/market/managers";
import type { Lifetime } from "@/core/Lifetime";
import { toastRequestFailure } from "@/ui_kit/dialog/alerts";
import { Loader } from "@/ui_kit/state/Loader";

/** Returns a loader for a fund's managers, whom the charts show after a tap on a change of managers. */
export function managersOf(code: string, life: Lifetime): Loader<ManagerTabVO | undefined> {
  return new Loader({
    life,
    load: async () => (await MarketApi.getFundOverview(code)).managerTabData,
    onFailed: toastRequestFailure,
  });
}

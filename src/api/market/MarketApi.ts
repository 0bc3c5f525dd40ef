import { estimatesApi } from "./estimates";
import { followApi } from "./follow";
import { fundDetailApi } from "./fundDetail";
import { fundOverviewApi } from "./fundOverview";
import { fundsApi } from "./funds";
import { launchApi } from "./launch";
import { netValuesApi } from "./netValues";
import { newFundsApi } from "./newFunds";
import { newsApi } from "./news";
import { searchApi } from "./search";
import { tradingRulesApi } from "./tradingRules";
import { versionApi } from "./version";

/**
 * Market data: funds, their net values and managers, news, and the app's own versions and adverts. Each operation
 * completes with its record or rejects with an `ApiError`.
 */
export const MarketApi = {
  ...estimatesApi,
  ...followApi,
  ...fundDetailApi,
  ...fundOverviewApi,
  ...fundsApi,
  ...launchApi,
  ...netValuesApi,
  ...newFundsApi,
  ...newsApi,
  ...searchApi,
  ...tradingRulesApi,
  ...versionApi,
};

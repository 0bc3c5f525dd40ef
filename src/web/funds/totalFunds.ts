import { TotalFundsConfigVO } from "@/api/user/configuration";
import { transferData } from "@/core/store/preferences";
import { pushPage } from "@/ui_kit/navigation/navigation";
import { readMessage } from "../bridge/Caller";
import { openWebPage, tradePages } from "../webPages";

/** Opens the list of all funds: the app's own page, or a web page if the remote configuration says so. */
export function openTotalFunds({ investPlanableOnly = false, fromHome = false } = {}): Promise<unknown> | undefined {
  const stored = transferData.read("qlo_baseConfig_totalfunds", "");
  const config = readMessage(TotalFundsConfigVO, stored || "{}");
  if (!config) return undefined;
  const [isWebPage, path] = fromHome
    ? [config.jumpWebViewHome, config.jumpUrlHome]
    : [config.jumpWebViewOther, config.jumpUrlOther];
  return isWebPage ? openWebPage(tradePages + path) : pushPage("TotalFundsPage", { investPlanableOnly });
}

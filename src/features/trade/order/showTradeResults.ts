import { showToast } from "@/ui_kit/dialog/toast";
import { pushReplacementPage } from "@/ui_kit/navigation/navigation";
import type { PageHandle } from "@/ui_kit/navigation/PageHandle";
import type { PageArguments } from "@/ui_kit/navigation/pages";

/**
 * Replaces the page of a trade with the trade's result. If the user has opened another page above it meanwhile, only
 * closes the trade's page, and shows `message` in a toast.
 */
export function showTradeResults(results: PageArguments<"TradeResultPage">[], page: PageHandle, message: string): void {
  if (page.isOnTop() && results.length > 0) {
    // A split payment has several results. Each page replaces the one before, so that the last one stays open.
    for (const result of results) pushReplacementPage("TradeResultPage", result);
  } else {
    page.close();
    showToast(message);
  }
}

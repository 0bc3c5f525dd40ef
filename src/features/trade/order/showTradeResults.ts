import { showToast } from "@/ui_kit/dialog/toast";
import { pushReplacementPage } from "@/ui_kit/navigation/navigation";
import type { PageHandle } from "@/ui_kit/navigation/PageHandle";
import type { PageArguments } from "@/ui_kit/navigation/pages";

/** Leads on from the page of a trade to the orders that were made. Who has left it stays where he is and is told. */
export function showTradeResults(results: PageArguments<"TradeResultPage">[], page: PageHandle, message: string): void {
  if (page.isOnTop() && results.length > 0) {
    for (const result of results) pushReplacementPage("TradeResultPage", result);
  } else {
    page.close();
    showToast(message);
  }
}

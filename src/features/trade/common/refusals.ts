import type { ApiError } from "@/core/net/envelope";
import { showFailure } from "@/ui_kit/dialog/alerts";
import { showToast } from "@/ui_kit/dialog/toast";

/** What the back-end says of investors who may not trade at all. They aren't told why. */
const blocked = ["行内中高风险", "客户钱包状态有误", "反洗钱名单", "WS06"];
const BLOCKED = "因法律法规、监管及风险管理管理政策规定，本业务终止办理";

/** The back-end's words about an order that it refused, as far as they are meant for the user. */
export function refusalText(message: string): string {
  return blocked.some((part) => message.includes(part)) ? BLOCKED : message;
}

export function tellRefusal(error: ApiError): void {
  if (refusalText(error.message) === BLOCKED) showToast(BLOCKED);
  else showFailure(error);
}

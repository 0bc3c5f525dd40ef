import { sessionStore } from "@/core/store/SessionStore";
import type { ClientInfoVO } from "@/core/store/UserInfoVO";
import { AccountGate } from "@/features/verification";
import { showAlertDialog } from "@/ui_kit/dialog/alerts";
import { showToast } from "@/ui_kit/dialog/toast";
import { openWebPage, tradePages } from "@/web/webPages";
import { type Accreditation, accreditationOf } from "../common/accreditation";

const statuses: Partial<Record<Accreditation, string>> = {
  accredited: "已认证",
  underReview: "审核中",
  refused: "不合格",
};

/** Returns the text for the state of the user's accreditation. `undefined` if there is no account data. */
export function accreditationStatus(client: ClientInfoVO | undefined): string | undefined {
  return client && (statuses[accreditationOf(client)] ?? "未认证");
}

export async function openAccreditation(): Promise<void> {
  const { mayTrade } = await AccountGate.checkBeforeTrade({ fundRiskLevel: 0 });
  if (mayTrade) steps[accreditationOf(sessionStore.user?.clientInfo)]?.();
}

const steps: Partial<Record<Accreditation, () => void>> = {
  accredited: () => showToast("您已经是合格投资者，有任何问题欢迎联系VIP客户经理!"),
  none: apply,
  approved: () => showToast("资格已认证,请勿重复操作！"),
  underReview: () => showToast("审核已提交,请耐心等待！"),
  refused: () =>
    void showAlertDialog("审核失败，是否需要重新认证？", { leftText: "取消", rightText: "确认", onRight: apply }),
};

function apply(): void {
  openWebPage(`${tradePages}PrivatePlacementRegisteExplain`, "合格投资者认证");
}

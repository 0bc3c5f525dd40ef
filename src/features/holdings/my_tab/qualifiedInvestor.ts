import { sessionStore } from "@/core/store/SessionStore";
import type { ClientInfoVO } from "@/core/store/UserInfoVO";
import { AccountGate } from "@/features/verification";
import { showAlertDialog } from "@/ui_kit/dialog/alerts";
import { showToast } from "@/ui_kit/dialog/toast";
import { openWebPage, tradePages } from "@/web/bridge/openers";

/** How the request to be accredited as a qualified investor stands; nothing while that isn't known. */
export function accreditationStatus(client: ClientInfoVO | undefined): string | undefined {
  if (!client) return undefined;
  const { accreditedInvestor, accreditedApprovalStatus } = client;
  if (accreditedInvestor) return "已认证";
  return { "2": "审核中", "4": "不合格" }[accreditedApprovalStatus ?? ""] ?? "未认证";
}

export function openAccreditation(): void {
  AccountGate.checkBeforeTrade(goOn, { fundRiskLevel: 0 });
}

function goOn(): void {
  const { accreditedInvestor, accreditedApprovalStatus = "" } = sessionStore.user?.clientInfo ?? {};
  if (accreditedInvestor) showToast("您已经是合格投资者，有任何问题欢迎联系VIP客户经理!");
  else steps[accreditedApprovalStatus]?.();
}

const steps: Record<string, () => void> = {
  "0": apply,
  "1": tellOfApproval,
  "2": () => showToast("审核已提交,请耐心等待！"),
  "3": tellOfApproval,
  "4": () =>
    void showAlertDialog("审核失败，是否需要重新认证？", { leftText: "取消", rightText: "确认", onRight: apply }),
};

function apply(): void {
  openWebPage(`${tradePages}PrivatePlacementRegisteExplain`, "合格投资者认证");
}

function tellOfApproval(): void {
  showToast("资格已认证,请勿重复操作！");
}

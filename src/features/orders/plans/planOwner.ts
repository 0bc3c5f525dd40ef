import type { AipDetailVO } from "@/api/trade/plans";
import { sessionStore } from "@/core/store/SessionStore";
import { CAREFUL } from "@/features/verification";

/** To him only the safest funds are sold. */
export function isOwnerCareful(): boolean {
  return sessionStore.isLoggedIn && sessionStore.user?.clientInfo?.riskAbility === CAREFUL;
}

/** Whether even he may keep a plan: as the list of plans has it, else by the fund's risk. An unknown one isn't low. */
export function isMatched(plan: AipDetailVO | undefined, inList: boolean | undefined): boolean {
  return inList ?? plan?.fundRiskLevel === 0;
}

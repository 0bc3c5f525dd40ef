import { reaction } from "mobx";
import type { AipDetailVO } from "@/api/trade/plans";
import type { Lifetime } from "@/core/Lifetime";
import { sessionStore } from "@/core/store/SessionStore";
import { CAREFUL } from "@/features/verification";

/** To him only the safest funds are sold. */
export function isOwnerCareful(): boolean {
  return sessionStore.isLoggedIn && sessionStore.user?.clientInfo?.riskAbility === CAREFUL;
}

/** His new risk type decides anew which plans suit him. */
export function onNewRiskType(life: Lifetime, action: () => void): void {
  const riskType = () => sessionStore.user?.clientInfo?.riskAbility;
  let known = riskType();
  // It is missing while the session has expired.
  const follow = (present = known) => {
    const isNew = known !== undefined && present !== known;
    known = present;
    if (isNew) action();
  };
  life.add(reaction(riskType, follow));
}

/** The plan of a careful owner for a fund that doesn't suit him debits no more, and will be ended. */
export function isSuspended(matched: boolean): boolean {
  return !matched && isOwnerCareful();
}

/** Whether even he may keep a plan: as the list of plans has it, else by the fund's risk. An unknown one isn't low. */
export function isMatched(plan: AipDetailVO | undefined, inList: boolean | undefined): boolean {
  return inList ?? plan?.fundRiskLevel === 0;
}

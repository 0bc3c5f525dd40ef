import { reaction } from "mobx";
import type { AipDetailVO } from "@/api/trade/plans";
import type { Lifetime } from "@/core/Lifetime";
import { sessionStore } from "@/core/store/SessionStore";
import { CAREFUL } from "@/features/verification";

/** Whether the user has the lowest risk type, which may only buy the safest funds. */
export function isOwnerCareful(): boolean {
  return sessionStore.isLoggedIn && sessionStore.user?.clientInfo?.riskAbility === CAREFUL;
}

/** Calls `action` when the user's risk type has changed, because other plans may be too risky for them now. */
export function onNewRiskType(life: Lifetime, action: () => void): void {
  const riskType = () => sessionStore.user?.clientInfo?.riskAbility;
  let known = riskType();
  // After the session has expired, the risk type is `undefined`, which doesn't count as a change.
  const follow = (present = known) => {
    const isNew = known !== undefined && present !== known;
    known = present;
    if (isNew) action();
  };
  life.add(reaction(riskType, follow));
}

/** Whether a plan has stopped, and will be ended, because its fund is too risky for a user of the lowest risk type. */
export function isSuspended(matched: boolean): boolean {
  return !matched && isOwnerCareful();
}

/**
 * Returns false if the plan's fund is too risky for the user. `inList` is the answer from the list of plans. If it is
 * unknown, only funds of the lowest risk level count as safe enough.
 */
export function isMatched(plan: AipDetailVO | undefined, inList: boolean | undefined): boolean {
  return inList ?? plan?.fundRiskLevel === 0;
}

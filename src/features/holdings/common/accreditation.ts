import type { ClientInfoVO } from "@/core/store/UserInfoVO";

/** The keys are the back-end's codes. */
const stages = { "0": "none", "1": "approved", "2": "underReview", "3": "approved", "4": "refused" } as const;

/** The state of the user's application to become an accredited investor (合格投资者). */
export type Accreditation = "accredited" | "unknown" | (typeof stages)[keyof typeof stages];

export function accreditationOf(client: ClientInfoVO | undefined): Accreditation {
  if (client?.accreditedInvestor) return "accredited";
  return stages[client?.accreditedApprovalStatus as keyof typeof stages] ?? "unknown";
}

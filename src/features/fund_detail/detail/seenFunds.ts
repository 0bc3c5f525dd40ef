import type { FundDetailVO } from "@/api/market/fundDetail";
import { sessionStore } from "@/core/store/SessionStore";

const KEPT = 20;

/**
 * The records of the funds that were opened last, so that their pages show figures at once. The keys contain the
 * session, because a record contains the user's own holding.
 */
const seen = new Map<string, FundDetailVO>();

const keyOf = (code: string) => `${sessionStore.generation} ${code}`;

export function seenFund(code: string): FundDetailVO | undefined {
  return seen.get(keyOf(code));
}

export function keepSeenFund(code: string, detail: FundDetailVO): void {
  seen.delete(keyOf(code));
  seen.set(keyOf(code), detail);
  const [oldest = ""] = seen.keys();
  if (seen.size > KEPT) seen.delete(oldest);
}

import type { Lifetime } from "@/core/Lifetime";
import { sessionStore } from "@/core/store/SessionStore";
import { showAlertDialog } from "@/ui_kit/dialog/alerts";
import { ask } from "@/ui_kit/dialog/ask";
import { showToast } from "@/ui_kit/dialog/toast";
import { accountStateOf, isClientElsewhere } from "../account/accountState";
import { reloadUser } from "../account/reloadUser";
import { loadTradeVerification } from "../sheets/showTradeVerification";
import { type GateTarget, openRiskTest, wayBackHere } from "./gateTargets";
import { linking, type Offer, pensionAccount, refusals } from "./refusals";
import { type AcceptedRisk, RiskMatch } from "./riskMatch";
import { riskWarning } from "./riskWarnings";

interface TradeCheckOptions {
  /** From 0 to 4, or -1 if it is unknown. If left out, the user's risk type isn't checked. */
  fundRiskLevel?: number;
  /** "PTZD" for funds that are only sold to pension accounts. */
  productType?: string;
  /** Whether to always reload the user's record. Otherwise it is only reloaded before a refusal or a warning. */
  readsAnew?: boolean;
  /** Whether the page already shows that the user has to wait. Then there is no loading overlay. */
  isBusy?: boolean;
  /** The risk that the user has already accepted. They aren't warned of it again. */
  accepted?: AcceptedRisk;
  /** Opens the risk test from a warning. By default the user then comes back to the current page. */
  retest?: GateTarget;
  /** The lifetime of the form that calls the check. An open dialog closes together with the form. */
  life?: Lifetime;
}

/** The result of the check. `isSettling` is true if the user has gone to the page that settles the problem. */
interface Verdict {
  mayTrade: boolean;
  /** The risk that the user has accepted in spite of a warning. */
  accepted?: AcceptedRisk;
  isSettling?: boolean;
}

const givenUp: Verdict = { mayTrade: false };
/**
 * In milliseconds. The next page opens within this time. Nothing else is loaded meanwhile, so that it opens quickly.
 */
const PAGE_OPENS_IN = 600;

/**
 * Completes with whether the user may trade. If not, tells them why, and offers the page on which they can settle that.
 * The user's record in the app may be outdated, so it is reloaded before the user is refused.
 */
export function checkBeforeTrade(options: TradeCheckOptions = {}): Promise<Verdict> {
  return check(options, wayBackHere());
}

async function check(options: TradeCheckOptions, wayBack: () => void): Promise<Verdict> {
  const { readsAnew, isBusy, accepted, life } = options;
  const isDoubtful = sessionStore.isLoggedIn && (readsAnew || findObstacle(options) !== undefined);
  if ((isDoubtful && !(await reloadUser(isBusy))) || life?.isOver) return givenUp;
  const obstacle = findObstacle(options) ?? findWrongAccount(options);
  if (obstacle === undefined) {
    // Loads the module with the password sheet ahead of time, but only once the next page has opened.
    setTimeout(() => loadTradeVerification().catch(() => {}), PAGE_OPENS_IN);
    return { mayTrade: true, accepted };
  }
  if (typeof obstacle === "string") {
    showToast(obstacle);
    return givenUp;
  }
  const answer = await askAbout(obstacle, wayBack, life);
  // Checks again, because the user's risk type may have changed while they read the warning.
  if (answer === "accepts") return check({ ...options, accepted: obstacle.risk }, wayBack);
  return answer === "settles" ? { mayTrade: false, isSettling: true } : givenUp;
}

/** Returns the first reason to refuse or to warn the user. A string is shown as a toast, an `Offer` as a dialog. */
function findObstacle(options: TradeCheckOptions): Offer | string | undefined {
  const { fundRiskLevel, accepted, retest = openRiskTest } = options;
  const { user } = sessionStore;
  const refusal = isClientElsewhere(user) ? linking : refusals[accountStateOf(user)];
  const riskType = user?.clientInfo?.riskAbility ?? "";
  if (refusal || fundRiskLevel === undefined || RiskMatch.allows(riskType, fundRiskLevel)) return refusal;
  const isAccepted = accepted?.riskType === riskType && accepted.fundRiskLevel === fundRiskLevel;
  return isAccepted ? undefined : riskWarning({ riskType, fundRiskLevel }, retest);
}

/** Returns the offer of a pension account if the fund needs one, but not after the user has accepted a risk warning. */
function findWrongAccount({ productType, accepted }: TradeCheckOptions): Offer | undefined {
  return productType === "PTZD" && !accepted ? pensionAccount : undefined;
}

/** Shows an obstacle in a dialog. Completes with `undefined` if the user closes it without an answer. */
function askAbout(offer: Offer, wayBack: () => void, life?: Lifetime): Promise<"settles" | "accepts" | undefined> {
  const { message, target, risk, ...texts } = offer;
  return ask((answer) => {
    const settle = () => {
      answer("settles");
      target?.(wayBack);
    };
    const accept = () => answer("accepts");
    const buttons = risk ? { onLeft: settle, onRight: accept } : { onRight: target && settle };
    const question = showAlertDialog(message, { ...texts, ...buttons });
    life?.add(() => question.dismiss());
    return question;
  });
}

import type { Lifetime } from "@/core/Lifetime";
import { sessionStore } from "@/core/store/SessionStore";
import { showAlertDialog } from "@/ui_kit/dialog/alerts";
import { ask } from "@/ui_kit/dialog/ask";
import { showToast } from "@/ui_kit/dialog/toast";
import { accountStateOf, isClientElsewhere } from "../account/accountState";
import { readUserAsNow } from "../account/readUserAsNow";
import { loadTradeVerification } from "../sheets/showTradeVerification";
import { type GateTarget, openRiskTest, wayBackHere } from "./gateTargets";
import { linking, type Offer, pensionAccount, refusals } from "./refusals";
import { letterAbout } from "./riskLetters";
import { type AcceptedRisk, RiskMatch } from "./riskMatch";

interface TradeCheckOptions {
  /** 0 to 4. Without it the user's risk type doesn't matter. */
  fundRiskLevel?: number;
  /** "PTZD": sold to pension accounts only. */
  productType?: string;
  /** No form follows that asks again: nobody passes without a look at his record as it is now. */
  readsAnew?: boolean;
  /** The user already sees that he has to wait. */
  isBusy?: boolean;
  /** The warning that needn't be repeated. */
  accepted?: AcceptedRisk;
  /** Where a letter of warning leads, if not to the risk test and back. */
  retest?: GateTarget;
  /** Of the form that asks: its questions go with it. */
  life?: Lifetime;
}

/** Who may not trade has gone to settle what is missing, or gives up. */
interface Verdict {
  mayTrade: boolean;
  /** The risk that the user takes in spite of a warning. */
  accepted?: AcceptedRisk;
  isSettling?: boolean;
}

const givenUp: Verdict = { mayTrade: false };
const PAGE_OPENS_IN = 600;

/**
 * Whether the user may trade. If not, he is told why, and led to the page that settles it. What the app knows of him
 * may be old: it is enough to open a form by, but nobody is stopped by it.
 */
export function checkBeforeTrade(options: TradeCheckOptions = {}): Promise<Verdict> {
  return check(options, wayBackHere());
}

async function check(options: TradeCheckOptions, wayBack: () => void): Promise<Verdict> {
  const { readsAnew, isBusy, accepted, life } = options;
  const isDoubtful = sessionStore.isLoggedIn && (readsAnew || findObstacle(options) !== undefined);
  if ((isDoubtful && !(await readUserAsNow(isBusy))) || life?.isOver) return givenUp;
  const obstacle = findObstacle(options) ?? findWrongAccount(options);
  if (obstacle === undefined) {
    // The user will soon confirm something, but first a page opens.
    setTimeout(() => loadTradeVerification().catch(() => {}), PAGE_OPENS_IN);
    return { mayTrade: true, accepted };
  }
  if (typeof obstacle === "string") {
    showToast(obstacle);
    return givenUp;
  }
  const answer = await askAbout(obstacle, wayBack, life);
  // While he read the letter he may have become another type.
  if (answer === "accepts") return check({ ...options, accepted: obstacle.risk }, wayBack);
  return answer === "settles" ? { mayTrade: false, isSettling: true } : givenUp;
}

/** The first thing that is in the user's way. */
function findObstacle(options: TradeCheckOptions): Offer | string | undefined {
  const { fundRiskLevel, accepted, retest = openRiskTest } = options;
  const { user } = sessionStore;
  const refusal = isClientElsewhere(user) ? linking : refusals[accountStateOf(user)];
  const riskType = user?.clientInfo?.riskAbility ?? "";
  if (refusal || fundRiskLevel === undefined || RiskMatch.allows(riskType, fundRiskLevel)) return refusal;
  const isAccepted = accepted?.riskType === riskType && accepted.fundRiskLevel === fundRiskLevel;
  return isAccepted ? undefined : letterAbout({ riskType, fundRiskLevel }, retest);
}

/** Whoever has accepted a risk isn't asked a second question. */
function findWrongAccount({ productType, accepted }: TradeCheckOptions): Offer | undefined {
  return productType === "PTZD" && !accepted ? pensionAccount : undefined;
}

/** Whatever closes the question without an answer gives the trade up. */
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

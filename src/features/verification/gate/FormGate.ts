import type { Lifetime } from "@/core/Lifetime";
import { expiredMessage, ReplyCode } from "@/core/net/envelope";
import { oneAtATime } from "@/core/oneAtATime";
import { sessionStore } from "@/core/store/SessionStore";
import { offerNewLogin, showFailure } from "@/ui_kit/dialog/alerts";
import { checkBeforeTrade } from "./checkBeforeTrade";
import { marketRiskOf } from "./marketRisk";
import type { AcceptedRisk } from "./riskMatch";

/** In milliseconds. How long the result of a check is valid, so that the user has time to type a password. */
const HOLDS = 60_000;

/**
 * Checks again whether the user may buy a fund when they press the form's button. The fund's risk level may have been
 * unknown before the form opened, and the user's risk type may have changed since.
 */
export class FormGate {
  private readonly unlessBusy = oneAtATime();
  private passed: { at: number; riskLevel: number } | undefined;

  /** `accepted` is the risk that the user accepted before the form opened. */
  constructor(
    private readonly life: Lifetime,
    private accepted?: AcceptedRisk,
  ) {}

  /**
   * Called when the user presses the form's button. Completes with whether they may go on. Warnings that they have
   * already accepted aren't repeated. If `riskLevel` is `undefined`, the risk level of the fund `code` is loaded.
   */
  check(riskLevel: number | undefined, code = ""): Promise<boolean> {
    return this.run(async () => riskLevel ?? marketRiskOf(code));
  }

  /** Called before the order is sent. Checks again if `check` was over a minute ago, or the risk level has changed. */
  async checkAgain(currentLevel?: number): Promise<boolean> {
    const { passed } = this;
    if (!passed) return false;
    const riskLevel = currentLevel ?? passed.riskLevel;
    const holds = riskLevel === passed.riskLevel && Date.now() - passed.at < HOLDS;
    // No loading overlay (`isBusy`), because the password keypad already shows that the order is being submitted.
    return holds || this.run(async () => riskLevel, true);
  }

  private async run(findRiskLevel: () => Promise<number>, isBusy = false): Promise<boolean> {
    const { life } = this;
    const check = async () => {
      const fundRiskLevel = await findRiskLevel();
      if (life.isOver) return false;
      // The session has expired since the form was loaded. If a dialog already says so, `offerNewLogin` reuses it,
      // while `checkBeforeTrade` would open a second one.
      if (!sessionStore.isLoggedIn) {
        offerNewLogin(expiredMessage(ReplyCode.sessionExpired, ""));
        return false;
      }
      const { accepted } = this;
      const verdict = await checkBeforeTrade({ fundRiskLevel, accepted, life, isBusy, readsAnew: true });
      if (!verdict.mayTrade) return false;
      this.accepted = verdict.accepted;
      this.passed = { at: Date.now(), riskLevel: fundRiskLevel };
      return true;
    };
    return (await this.unlessBusy(check).catch(showFailure)) === true;
  }
}

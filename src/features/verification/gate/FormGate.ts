import type { Lifetime } from "@/core/Lifetime";
import { expiredMessage, ReplyCode } from "@/core/net/envelope";
import { oneAtATime } from "@/core/oneAtATime";
import { sessionStore } from "@/core/store/SessionStore";
import { offerNewLogin, showFailure } from "@/ui_kit/dialog/alerts";
import { checkBeforeTrade } from "./checkBeforeTrade";
import { marketRiskOf } from "./marketRisk";
import type { AcceptedRisk } from "./riskMatch";

/** In milliseconds: so long a password takes to type, and what was found out before holds. */
const HOLDS = 60_000;

/**
 * Stands before the button of a page that buys something: who opened the page may have known less of the fund, and
 * since then the user may have become another type of investor.
 */
export class FormGate {
  private readonly unlessBusy = oneAtATime();
  private passed: { at: number; riskLevel: number } | undefined;

  /** `accepted` comes from the check before the form. */
  constructor(
    private readonly life: Lifetime,
    private accepted?: AcceptedRisk,
  ) {}

  /**
   * When the button is pressed. Asks only what the user hasn't answered yet; whoever goes to settle something confirms
   * again afterwards. Where the terms leave the fund's risk level out, the market tells that of `code`.
   */
  check(riskLevel: number | undefined, code = ""): Promise<boolean> {
    return this.run(async () => riskLevel ?? marketRiskOf(code));
  }

  /**
   * Looks again before the order is sent: the user may have left the phone while the keypad was open, and the fund may
   * have another risk level since.
   */
  async checkAgain(presentLevel?: number): Promise<boolean> {
    const { passed } = this;
    if (!passed) return false;
    const riskLevel = presentLevel ?? passed.riskLevel;
    const holds = riskLevel === passed.riskLevel && Date.now() - passed.at < HOLDS;
    // The keypad shows by now that the order is on its way.
    return holds || this.run(async () => riskLevel, true);
  }

  private async run(findRiskLevel: () => Promise<number>, isBusy = false): Promise<boolean> {
    const { life } = this;
    const check = async () => {
      const fundRiskLevel = await findRiskLevel();
      if (life.isOver) return false;
      // The login has expired since the form was loaded. `checkBeforeTrade` would open a second dialog over this offer.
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

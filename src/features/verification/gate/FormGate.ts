import type { Lifetime } from "@/core/Lifetime";
import { oneAtATime } from "@/core/oneAtATime";
import { wayBackHere } from "./gateTargets";
import { type AcceptedRisk, TradeCheck } from "./TradeCheck";

/**
 * Stands before the button of a form that buys something: who opened the form may have known less of the fund, and
 * since then the user may have become another type of investor.
 */
export class FormGate {
  private readonly unlessBusy = oneAtATime();

  /** `accepted` comes from the check before the form. */
  constructor(
    private readonly life: Lifetime,
    private accepted?: AcceptedRisk,
  ) {}

  /** Asks only what the user hasn't answered yet. Whoever goes to settle something confirms again afterwards. */
  async lets(fundRiskLevel: number | undefined): Promise<boolean> {
    const { life, accepted } = this;
    const check = () =>
      new Promise<boolean>((resolve) => {
        const wayBack = wayBackHere();
        new TradeCheck({
          fundRiskLevel,
          accepted,
          life,
          onPass: (risk) => {
            this.accepted = risk;
            resolve(true);
          },
          onCancel: () => resolve(false),
          leadTo(target) {
            resolve(false);
            target(wayBack);
          },
        }).run();
      });
    return (await this.unlessBusy(check)) === true;
  }
}

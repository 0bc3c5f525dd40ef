import type { Lifetime } from "@/core/Lifetime";
import { oneAtATime } from "@/core/oneAtATime";
import { showFailure } from "@/ui_kit/dialog/alerts";
import { wayBackHere } from "./gateTargets";
import { marketRiskOf } from "./marketRisk";
import { type AcceptedRisk, TradeCheck } from "./TradeCheck";

/**
 * Stands before the button of a page that buys something: who opened the page may have known less of the fund, and
 * since then the user may have become another type of investor.
 */
export class FormGate {
  private readonly unlessBusy = oneAtATime();

  /** `accepted` comes from the check before the form. */
  constructor(
    private readonly life: Lifetime,
    private accepted?: AcceptedRisk,
  ) {}

  /**
   * Asks only what the user hasn't answered yet. Whoever goes to settle something confirms again afterwards. Where the terms
   * leave the fund's risk level out, the market tells that of `code`.
   */
  async lets(riskLevel: number | undefined, code = ""): Promise<boolean> {
    const { life } = this;
    const check = async () => {
      const fundRiskLevel = riskLevel ?? (await marketRiskOf(code));
      if (life.isOver) return false;
      const { accepted } = this;
      return new Promise<boolean>((resolve, reject) => {
        const wayBack = wayBackHere();
        new TradeCheck({
          fundRiskLevel,
          accepted,
          life,
          isLast: true,
          onPass: (risk) => {
            this.accepted = risk;
            resolve(true);
          },
          onCancel: () => resolve(false),
          leadTo(target) {
            resolve(false);
            target(wayBack);
          },
        })
          .run()
          .catch(reject);
      });
    };
    return (await this.unlessBusy(check).catch(showFailure)) === true;
  }
}

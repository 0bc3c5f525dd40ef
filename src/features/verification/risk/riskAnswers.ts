import type { RiskOptionVO } from "@/api/user/riskAssessment";
import { Big, parseDecimal } from "@/core/decimal";

/** The number of the one question that takes several answers. */
export const MULTIPLE_CHOICE = 11;

/**
 * How the back-end wants the answers and their scores: one after the other, divided by "|". Of several answers to one
 * question the highest score counts.
 */
export function writeAnswers(chosen: RiskOptionVO[][]): { answer: string; score: string } {
  const answers = chosen.map((options, index) =>
    options.map(({ itemTitle = "" }) => (index + 1 === MULTIPLE_CHOICE ? `${itemTitle}&` : itemTitle)).join(""),
  );
  return { answer: answers.join("|"), score: chosen.map(highestPoint).join("|") };
}

function highestPoint(options: RiskOptionVO[]): string {
  const points = ({ itemPoint }: RiskOptionVO) => parseDecimal(itemPoint) ?? Big(0);
  const [first, ...others] = options;
  if (!first) return "";
  return others.reduce((best, option) => (points(option).gt(points(best)) ? option : best), first).itemPoint ?? "";
}

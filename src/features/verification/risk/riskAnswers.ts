import type { RiskOptionVO } from "@/api/user/riskAssessment";
import { Big, parseDecimal } from "@/core/decimal";

/** The number of the only question for which the user can choose several options. */
export const MULTIPLE_CHOICE = 11;

/**
 * Writes the answers and their scores as the back-end expects them, separated by "|". If a question has several
 * answers, the highest score counts.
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

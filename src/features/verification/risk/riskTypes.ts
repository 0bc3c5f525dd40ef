import { CAREFUL, fundRiskLevelNames, RiskMatch } from "../gate/riskMatch";

const descriptions: Record<string, string> = {
  [CAREFUL]:
    "在基金投资过程中，保护本金不受损失和保持资产的流动性是您的首要目标。您对投资的" +
    "态度是希望投资收益稳定，不愿或不能承担高风险以换取高收益，通常不太在意资金" +
    "是否有较大增值，追求稳定.",
  "02":
    "稳定是您首要考虑的因素之一。在基金投资中，您希望在保证本金安全的基础上能有一些" +
    "增值收入。追求较低的风险，对投资回报的要求不是太高。",
  "03":
    "在基金投资的过程中，风险较小的情况下获得一定的收益是您主要的投资目的。您通常愿意" +
    "使本金面临一定的风险，但在做投资决定时，会仔细地对将要面临的风险进行认真的分" +
    "析。总体来看，您愿意承受市场的平均风险。",
  "04":
    "在基金投资中，您渴望有较高的投资收益，但又不愿承受较大的风险；可以承受一定的投资" +
    "波动，但是希望自己的投资风险小于市场的整体风险。您有较高的收益目标，且对风险有清醒的认识。",
  "05":
    "在基金投资中，您通常专注于投资的长期增值，并愿意为此承受较大的风险。短期的投资" +
    "波动并不会对您造成大的影响，追求超高的回报才是您关注的目标。",
};

/** Describes the investors of a risk type. Returns "" for an unknown type, as do the two functions below. */
export function typeDescription(riskType: string): string {
  return descriptions[riskType] ?? "";
}

export function matchingLevelsText(riskType: string): string {
  return levels(riskType, true).join("、");
}

export function unmatchedLevelsText(riskType: string): string {
  const unmatched = riskType in descriptions ? levels(riskType, false) : [];
  return unmatched.length > 0 ? `不相匹配的产品为：${unmatched.join("、")}产品。` : "";
}

function levels(riskType: string, isMatching: boolean): string[] {
  return fundRiskLevelNames.filter((_, level) => RiskMatch.allows(riskType, level) === isMatching);
}

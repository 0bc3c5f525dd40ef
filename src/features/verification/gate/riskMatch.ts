/** The risk type of the most careful investors, who can only buy the safest funds. */
export const CAREFUL = "01";

/** The names of the risk types. A user's type is the result of the risk test (`riskAbility` in their record). */
export const riskTypeNames: Record<string, string> = {
  [CAREFUL]: "保守型",
  "02": "谨慎型",
  "03": "稳健型",
  "04": "积极型",
  "05": "激进型",
};

/** The names of the funds' risk levels, from 0 to 4. */
export const fundRiskLevelNames = ["低风险(R1)", "中低风险(R2)", "中风险(R3)", "中高风险(R4)", "高风险(R5)"];

const highestLevels: Record<string, number> = { [CAREFUL]: 0, "02": 1, "03": 2, "04": 3, "05": 4 };

/** A risk that the user has accepted in spite of the warning. It only counts for this risk type and this risk level. */
export interface AcceptedRisk {
  riskType: string;
  fundRiskLevel: number;
}

export const RiskMatch = {
  /** Whether an investor of this type may buy a fund of this risk level without a warning. */
  allows(riskType: string | undefined, fundRiskLevel: number): boolean {
    const highest = highestLevels[riskType ?? ""];
    return highest !== undefined && fundRiskLevel >= 0 && fundRiskLevel <= highest;
  },
};

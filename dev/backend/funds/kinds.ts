import type { FundKind, Sector } from "../world/Fund";
import type { ManagerField } from "./managers";

/** How a fund's yearly return is simulated: the weights of the markets that it follows, and the fund's own part. */
interface Character {
  /** The weight of the whole Chinese stock market. */
  stocks: number;
  /** The weight of the fund's own sector. */
  sector: number;
  bonds: number;
  /** The yearly return that the managers add, as a fraction. */
  skill: number;
  /** The yearly volatility that the fund adds, as a fraction. */
  swing: number;
}

interface Kind {
  /** The kind's name on the screen. */
  type: string;
  /** 0 money, 1 stocks, 2 bonds, 3 other. */
  fundType: number;
  secondaryFundType: number;
  /** 0 for R1, the lowest risk level, to 4 for R5. */
  riskLevel: number;
  field: ManagerField;
  /** In percent. The regular purchase fee. */
  purchaseRate: number;
  /** In percent. The purchase fee in this app. */
  discountedRate: number;
  /** In percent per year, like `custodyRate`. */
  managementRate: number;
  custodyRate: number;
  character: Character;
  /** The sector of a fund if seed/catalogue.ts doesn't name another. */
  usualSector: Sector;
}

function kind(
  names: [type: string, fundType: number, secondaryFundType: number],
  riskLevel: number,
  field: ManagerField,
  [purchaseRate, discountedRate, managementRate, custodyRate]: [number, number, number, number],
  [stocks, sector, bonds, skill, swing]: [number, number, number, number, number],
  usualSector: Sector = "bonds",
): Kind {
  const [type, fundType, secondaryFundType] = names;
  const fees = { purchaseRate, discountedRate, managementRate, custodyRate };
  const character = { stocks, sector, bonds, skill, swing };
  return { type, fundType, secondaryFundType, riskLevel, field, ...fees, character, usualSector };
}

export const kinds: Record<FundKind, Kind> = {
  money: kind(["货币型", 0, 10], 0, "固定收益", [0, 0, 0.15, 0.05], [0, 0, 0, 0, 0]),
  pureBond: kind(["债券型", 2, 20], 1, "固定收益", [0.8, 0.08, 0.3, 0.1], [0, 0, 1, 0.006, 0.004]),
  shortBond: kind(["债券型", 2, 20], 1, "固定收益", [0.4, 0.04, 0.2, 0.05], [0, 0, 0.4, 0.013, 0.002]),
  mixedBond: kind(["债券型", 2, 21], 1, "固定收益", [0.8, 0.08, 0.6, 0.15], [0.15, 0, 0.85, 0.014, 0.015]),
  bondIndex: kind(["指数型", 2, 41], 1, "固定收益", [0.5, 0.05, 0.15, 0.05], [0, 0, 0.9, 0, 0.001]),
  cautious: kind(["混合型", 2, 32], 2, "固定收益", [1, 0.1, 0.8, 0.15], [0.28, 0.05, 0.7, 0.015, 0.025], "value"),
  stocks: kind(["股票型", 1, 31], 3, "股票", [1.5, 0.15, 1.2, 0.2], [0.9, 0.85, 0, 0.03, 0.07], "broad"),
  mixed: kind(["混合型", 1, 31], 2, "股票", [1.5, 0.15, 1.2, 0.2], [0.8, 0.75, 0.1, 0.035, 0.07], "value"),
  index: kind(["指数型", 1, 40], 3, "量化与指数", [1, 0.1, 0.5, 0.1], [0.95, 0.95, 0, 0, 0.004], "value"),
  fundOfFunds: kind(["FOF", 3, 30], 2, "资产配置", [1, 0.1, 0.6, 0.15], [0.4, 0.1, 0.5, 0.01, 0.02], "america"),
  quantitative: kind(["另类投资", 3, 50], 2, "量化与指数", [1, 0.1, 1, 0.2], [0.05, 0, 0.4, 0.02, 0.035]),
  commodity: kind(["另类投资", 3, 51], 3, "量化与指数", [0.6, 0.06, 0.5, 0.1], [0, 0.97, 0, 0, 0.004], "gold"),
  highEnd: kind(["高端理财", 3, 70], 3, "资产配置", [1, 1, 1.2, 0.1], [0.3, 0.1, 0.5, 0.02, 0.025], "broad"),
  overseasStocks: kind(["QDII", 1, 61], 3, "海外", [1.5, 0.15, 1.2, 0.25], [0, 0.95, 0, 0.01, 0.03], "america"),
  overseasMixed: kind(["QDII", 3, 62], 3, "海外", [1.5, 0.15, 1.2, 0.25], [0.2, 0.7, 0, 0.02, 0.05], "hongKong"),
  overseasOther: kind(["QDII", 3, 63], 4, "海外", [1.2, 0.12, 1, 0.25], [0, 0.95, 0, 0, 0.02], "energy"),
  overseasBonds: kind(["QDII", 2, 64], 1, "海外", [0.8, 0.08, 0.6, 0.2], [0, 0, 1, 0.01, 0.03]),
};

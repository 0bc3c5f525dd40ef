/*
 * Serves the risk questionnaire and turns submitted scores into a risk type that holds for 365
 * days. `assess` adds up the points and picks the type, and `riskResult` puts it into the form the
 * app gets. A submission with `preview` stops there; otherwise the result is saved with the
 * client, and the client's plans are then brought in line with it.
 */
import { addDays, today } from "../../calendar";
import type { Endpoints } from "../../endpoint";
import { ownClient } from "../../trading/clients";
import { followRiskType, hasBoldPlan } from "../../trading/planStates";
import type { Client, RiskResult } from "../../world/Client";
import { questions } from "./questions";

/** The least points for each risk type, the boldest type first. */
const abilities: [leastPoints: number, ability: string, name: string][] = [
  [66, "05", "激进型"],
  [52, "04", "积极型"],
  [38, "03", "稳健型"],
  [23, "02", "谨慎型"],
  [0, "01", "保守型"],
];

/**
 * Returns an empty object before the first assessment. On the day of expiry the result still
 * counts as valid.
 */
export function riskResult({ risk }: Client) {
  if (!risk) return {};
  return {
    riskAbility: risk.ability,
    riskAbilityName: abilities.find(([, ability]) => ability === risk.ability)?.[2],
    riskExpireDate: risk.expiresOn,
    minRisk: risk.ability === "01",
    riskExpired: risk.expiresOn < today(),
    busiDate: risk.day,
    serialNo: 1,
  };
}

function assess(answer: string, score: string): RiskResult {
  // The score is a list of points: "3|5|2" makes 10.
  const points = score.split("|").reduce((sum, part) => sum + Number(part), 0);
  // The first limit reached wins, which relies on the descending order of `abilities`: 52 points
  // give "04", 51 give "03".
  const [, ability] = abilities.find(([leastPoints]) => points >= leastPoints) ?? ["", "01"];
  return { ability, answer, day: today(), expiresOn: addDays(today(), 365) };
}

export function registerRiskAssessment({ get, post }: Endpoints): void {
  // Only the eleventh question allows several answers. An option's points are its position, so the
  // first gives 1, and the letters suffice for five options.
  get("/risk/paper", () => ({
    riskList: questions.map(({ title, options }, index) => ({
      qno: String(index + 1),
      qtitle: title,
      multSelect: index === 10 ? "1" : "0",
      qitem: options.map((itemValue, position) => ({
        itemTitle: "ABCDE"[position],
        itemValue,
        itemPoint: String(position + 1),
        itemLevel: String(position + 1),
      })),
    })),
  }));

  post("/risk/paper/submit", ({ world, user, body }) => {
    const client = ownClient(world, user);
    const risk = assess(String(body.answer), String(body.score));
    // Works on a copy, so a preview leaves the client's saved risk type alone.
    if (body.preview) return riskResult({ ...client, risk });
    // Must be set before `followRiskType`, which gets the client and not the new result.
    client.risk = risk;
    followRiskType(world, client);
    return riskResult(client);
  });

  get("/risk/profile", ({ world, user }) => {
    const client = ownClient(world, user);
    return {
      myAnswer: client.risk?.answer,
      busiDate: client.risk?.day,
      serialNo: 1,
      unMatchAipPlan: hasBoldPlan(world, client),
    };
  });
}

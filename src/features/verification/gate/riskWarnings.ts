import type { GateTarget } from "./gateTargets";
import type { Offer } from "./refusals";
import { type AcceptedRisk, CAREFUL, fundRiskLevelNames, riskTypeNames } from "./riskMatch";

/** Returns the warning that a fund is too risky for the user's risk type. */
export function riskWarning(risk: AcceptedRisk, retest: GateTarget): Offer {
  const { riskType, fundRiskLevel } = risk;
  const level = fundRiskLevelNames[fundRiskLevel] ?? "未知";
  const common = { title: "风险不匹配警示函", target: retest };
  if (riskType === CAREFUL) {
    return { ...common, message: conservativeWarning(level), leftText: "放弃交易", rightText: "重新测评" };
  }
  return {
    ...common,
    message: mismatchWarning(level, riskTypeNames[riskType] ?? "未知"),
    extraLines: ["《投资者确认书》", CONFIRMATION],
    leftText: "重新测评",
    rightText: "确认继续购买",
    risk,
  };
}

/** Returns the warning for investors who can only buy the safest funds. */
function conservativeWarning(level: string): string {
  return (
    `该基金的风险等级是"${level}"超过了您的风险承受能力保守型，根据适当性匹配规则，` +
    "您将无法购买低风险（R1）等级以外的基金产品。" +
    "如果您认为之前的测评和您当前实际状况不符，可重新测评后购买"
  );
}

/** Returns the warning for investors who may still buy the fund, once they have confirmed the warning. */
function mismatchWarning(level: string, riskType: string): string {
  return (
    `该基金的风险等级是"${level}"超出了您的风险承受能力${riskType}，您不属于最低风险承受能力的普通投资者,` +
    "不存在违反准入性要求的情况。根据适当性匹配规则，我司特此向您书面警示：" +
    "购买该产品/服务可能导致您承担超过自身承受能力的损失及不利后果，" +
    "请您认真阅读相关协议并充分考虑产品/服务特征及风险，审慎决定后可以购买。"
  );
}

const CONFIRMATION =
  "点击确认继续购买表示本人已收到贵司出具的《风险不匹配警示函》，对于本人买入产品/服务风险等级高于本人风险承受能力的情况" +
  "已知悉，并已充分了解该产品/服务的风险特征和可能的不利后果。经本人审慎考虑，仍坚持买入该产品/服务，" +
  "并自愿承担由此可能产生的一切不利后果和损失。" +
  "贵司及工作人员没有在基金销售过程中，主动向本人推介该产品/服务的信息。";

import { StyleSheet, View } from "react-native";
import type { TradingRulesVO } from "@/api/market/tradingRules";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";
import { Timeline } from "@/ui_kit/views/Timeline";
import { RateSectionTable, RuleInformationBlock } from "./RuleTables";
import { BLUE, HIGHLIGHT, RuleTimelines } from "./RuleTimeline";

interface RulesProps {
  /** The rules for buying or for selling a fund. `undefined` if the back-end has sent none. */
  rules: TradingRulesVO | undefined;
}

const RUNNING_FEES =
  "基金管理费、托管费、销售服务费从基金资产中每日计算，每个工作日公告的基金净值已扣除相应费用，无需投资者在每笔交易中另行支付，运作费用详情请参考招募说明书。";

export function BuyRulesTab({ rules }: RulesProps) {
  return (
    <>
      {rules && <Rules rules={rules} />}
      <Note text={RUNNING_FEES} />
    </>
  );
}

export function SellRulesTab({ rules }: RulesProps) {
  return rules && <Rules rules={rules} highlightLast />;
}

function Rules({ rules, highlightLast }: { rules: TradingRulesVO; highlightLast?: boolean }) {
  const { timeLines = [], rateItem, ruleInformation = [], supplement } = rules;
  return (
    <>
      <View style={styles.block}>
        <RuleTimelines groups={timeLines} highlightLast={highlightLast} />
        {rateItem && <RateSectionTable section={rateItem} />}
        {ruleInformation.map((information, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: the tables are always replaced together
          <RuleInformationBlock key={index} information={information} />
        ))}
      </View>
      {supplement ? <Note text={supplement} /> : null}
    </>
  );
}

const maturitySteps = [
  { title: "到期日发起赎回申请", content: "T日" },
  { title: "赎回申请确认", content: "T+1日", contentColor: HIGHLIGHT },
];

const REDEMPTION =
  "赎回计算公式: \n赎回总额=赎回数量 x T日基金份额净值 \n赎回费用=赎回总额 x 赎回费率 \n赎回金额=赎回总额度 - 赎回费用";

/** For rolling funds: what happens when a period ends. Shares that aren't sold are held for another period. */
export function MaturityRulesTab({ rules }: RulesProps) {
  return (
    <View style={styles.block}>
      <View style={styles.maturity}>
        {rules?.timeLines?.length ? <Heading text="到期流程" /> : null}
        <Timeline steps={maturitySteps} color={BLUE} />
        <Heading text="自动续存" />
        <Heading text="到期后本金+收益继续买入下一期,收益不间断,最终以份额*实际净值为准" />
      </View>
      {rules?.rateItem && <RateSectionTable section={rules.rateItem} />}
      <Label size={12} weight="500" lineHeight={1.6} color={AppColors.textSecondary} style={styles.formula}>
        {REDEMPTION}
      </Label>
    </View>
  );
}

function Heading({ text }: { text: string }) {
  return (
    <Label weight="500" lineHeight={1.5} color={AppColors.textTitle}>
      {text}
    </Label>
  );
}

function Note({ text }: { text: string }) {
  return (
    <Label size={11} lineHeight={1.5} color={AppColors.textSecondary} style={styles.note}>
      {text}
    </Label>
  );
}

const styles = StyleSheet.create({
  block: { backgroundColor: AppColors.white },
  maturity: { paddingHorizontal: 16, paddingVertical: 12, gap: 4 },
  formula: { paddingHorizontal: 16, paddingBottom: 16 },
  note: { marginHorizontal: 16, marginVertical: 20 },
});

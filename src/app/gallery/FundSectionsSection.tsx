import { ScrollView, StyleSheet } from "react-native";
import type { ArticleVO } from "@/api/market/news";
import { FeatureDataSection } from "@/features/fund_detail/sections/FeatureDataSection";
import { FundHoldingsSection } from "@/features/fund_detail/sections/FundHoldingsSection";
import { FundNewsSection } from "@/features/fund_detail/sections/FundNewsSection";
import { HistoryPerformanceSection } from "@/features/fund_detail/sections/HistoryPerformanceSection";
import { IndexValuationCard } from "@/features/fund_detail/sections/IndexValuationCard";
import { TradeRulesSection } from "@/features/fund_detail/sections/TradeRulesSection";

const CODE = "000003";
const LONG_NAME = "岚石中证沪港深互联网交易型开放式指数证券投资基金联接基金";

const point = (perPercent: number | undefined, range: { perMin?: number; perMax?: number } = {}) => ({
  perPercent,
  perMin: range.perMin,
  perMax: range.perMax,
  dividendYield: undefined,
  per: undefined,
  pev: undefined,
});

const day = { stage: "2026-03-17", unit: 1.2345, addUp: 2.3456, growthRate: -0.5, dailyYieldBp: 0.4321 };
const days = [0, 1, 2, 3, 4, 5, 6].map((index) => ({
  ...day,
  growthRate: index - 1.5,
  sevenDayAnnualYield: 1.2 + index / 1000,
}));

const gain = (stage: string, change?: number, rank?: string) => ({ stage, change, average: 1.5, rank, total: "2881" });
const gains = [
  gain("近一周", 0, "12"),
  gain("近一月", -3.2, "2880"),
  gain("成立以来", 1234.56, "1"),
  gain("近三年"),
  gain("近五年", 12.345, "7"),
  gain("近十年", 1, "7"),
];

const step = (title: string, content: string, contentColorStr = "") => ({
  title,
  content,
  contentColorStr,
  colorStr: undefined,
});
const steps = [step("买入申请", "T日15:00前"), step("确认份额", "T+1日", "FF3E5CD7"), step("查看盈亏", "T+2日")];

const industries = [
  "软件",
  "半导体",
  "食品饮料",
  "医药",
  "银行",
  "非银金融",
  "电力设备",
  "汽车",
  "家电",
  "化工",
  "其他",
];
const allocation = {
  asset: {
    reportDate: "2026-03-31",
    netAsset: "1234.56亿",
    compose: [
      { name: "股票", percent: 88.25 },
      { name: "买入返售金融资产", percent: 11.75 },
    ],
    moreThen100Percent: undefined,
  },
  industry: {
    updateDate: "2026-03-31",
    industryCompose: industries.slice(0, 5).map((name) => ({ name, percent: 20 })),
    industryComposeWhole: industries.map((name) => ({ name, percent: 9.09 })),
  },
};
const holding = { code: "609001", name: "岑光科技", percent: "7.50", change: "新进", changeType: 0 };
const nothingHeld = { topStocks: [], topFunds: [], stockPercent: undefined, fundPercent: undefined };

const article = (articleId: string, title: string, summary = ""): ArticleVO => ({
  articleId,
  title,
  summary,
  articleType: [],
  postTime: Date.now(),
  postDate: undefined,
  thumbnail: undefined,
  readingQuantity: 1234,
});

/** The sections of a fund's page with made-up data: as they usually are, with long texts, and with little to show. */
export function FundSectionsSection() {
  const features = { fundName: LONG_NAME, profitChances: [], havingTradeAccountNum: undefined };
  return (
    <ScrollView contentContainerStyle={styles.content}>
      <IndexValuationCard point={undefined} />
      <IndexValuationCard point={point(0.08, { perMin: 8.1, perMax: 45.32 })} />
      <IndexValuationCard point={point(0.5, { perMin: 8.1, perMax: 45.32 })} />
      <IndexValuationCard point={point(1)} />
      <FeatureDataSection
        {...features}
        specialData={["日涨跌幅", "近一年年化波动率", "最大回撤"].map((key) => ({
          key,
          usValue: "-123.45%",
          otherValue: "",
        }))}
      />
      <FeatureDataSection {...features} specialData={[{ key: "波动率", usValue: undefined, otherValue: undefined }]} />
      <HistoryPerformanceSection code={CODE} isMoneyFund={false} stageGains={gains} historyNetWorth={days} />
      <HistoryPerformanceSection code={CODE} isMoneyFund stageGains={gains.slice(0, 2)} historyNetWorth={days} />
      <HistoryPerformanceSection code={CODE} isMoneyFund={false} stageGains={[]} historyNetWorth={[]} />
      <TradeRulesSection code={CODE} tradeRule={{ title: "", items: steps }} isRollProduct={false} />
      <TradeRulesSection code={CODE} tradeRule={{ title: "", items: [] }} isRollProduct />
      <FundHoldingsSection
        code={CODE}
        {...allocation}
        topStocks={[holding, { ...holding, percent: undefined, change: "2.5", changeType: 1 }]}
        stockPercent="56.65"
        topFunds={[{ ...holding, name: LONG_NAME, change: "-0.3", changeType: -1 }]}
        fundPercent={undefined}
      />
      <FundHoldingsSection code={CODE} {...nothingHeld} asset={allocation.asset} industry={undefined} />
      <FundNewsSection
        code={CODE}
        articles={[article("1", LONG_NAME.repeat(2), LONG_NAME), article("2", "季报解读"), article("3", "投资笔记")]}
      />
      <FundNewsSection code={CODE} articles={[article("1", "季报解读")]} />
    </ScrollView>
  );
}

const styles = StyleSheet.create({ content: { paddingVertical: 10 } });

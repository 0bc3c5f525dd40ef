import { expect, test } from "vitest";
import type { TopHoldingVO } from "@/api/market/holdings";
import { textsOf } from "../../../../tests/viewTexts";
import { RuleInformationBlock } from "../rules/RuleTables";
import { RuleTimelines } from "../rules/RuleTimeline";
import { FundNewsSection } from "./FundNewsSection";
import { HistoryPerformanceSection } from "./HistoryPerformanceSection";
import { TopHoldingsTable } from "./TopHoldingsTable";

const times = <T,>(count: number, make: (index: number) => T) =>
  Array.from({ length: count }, (_, index) => make(index));

test.each<[Partial<TopHoldingVO>, string[]]>([
  [{ percent: "7.5", change: "2.5", changeType: 1 }, ["7.5%", "+2.50%"]],
  [{ percent: "7.5", change: "-0.3", changeType: -1 }, ["7.5%", "-0.30%"]],
  [{ change: "新进" }, ["--%", "新进"]],
  [{ change: "新进", changeType: 1 }, ["--%", "--"]],
  [{}, ["--%", "--"]],
])("an investment with %j shows %j", (given, texts) => {
  const holding = { code: "609001", name: "岑光科技", percent: undefined, change: undefined, changeType: 0, ...given };
  expect(textsOf(<TopHoldingsTable holdings={[holding]} />).slice(-2)).toEqual(texts);
});

test("at most five periods are shown, and without any there is no link to more", () => {
  const textsWith = (periods: number, isMoneyFund = false) => {
    const stageGains = times(periods, (index) => ({
      stage: `第${index}段`,
      change: index === 0 ? undefined : -3.2,
      average: 1,
      rank: undefined,
      total: "881",
    }));
    return textsOf(
      <HistoryPerformanceSection
        code="000003"
        isMoneyFund={isMoneyFund}
        stageGains={stageGains}
        historyNetWorth={[]}
      />,
    );
  };
  const header = ["阶段涨幅", "历史净值", "阶段涨幅", "涨跌幅", "同类平均", "同类排行"];
  expect(textsWith(0)).toEqual([...header, "暂无数据"]);
  expect(textsWith(1)).toEqual([...header, "第0段", "--", "1.00%", "-- ", "/ 881", "查看更多"]);
  expect(textsWith(8).filter((text) => text.startsWith("第"))).toHaveLength(5);
  expect(textsWith(2, true).slice(-5)).toEqual(["第1段", "-3.20%", "-- ", "/ 881", "查看更多"]);
});

test("from three articles on, there is a link to more", () => {
  const textsWith = (count: number) =>
    textsOf(
      <FundNewsSection
        code="000003"
        articles={times(count, (index) => ({
          articleId: `${index}`,
          title: "季报解读",
          summary: undefined,
          articleType: [],
          postTime: undefined,
          postDate: undefined,
          thumbnail: undefined,
          readingQuantity: undefined,
        }))}
      />,
    );
  expect(textsWith(2)).toEqual(["基金动态", "季报解读", "0阅读量", "季报解读", "0阅读量"]);
  expect(textsWith(3).at(-1)).toBe("查看更多");
});

test("only a group of three steps has a timeline", () => {
  const groups = [2, 3, 4].map((count) => ({
    title: `${count}步`,
    items: times(count, (index) => ({ title: `${index}`, content: "", colorStr: "", contentColorStr: "" })),
  }));
  expect(textsOf(<RuleTimelines groups={groups} />)).toEqual(["3步", "0", "1", "2"]);
});

test("rules are shown in the words of the back-end, and missing values as --", () => {
  const rules = { 管理费率: "1.20%", 托管费率: null, 起购金额: 10 };
  const texts = ["运作费率", "管理费率", "1.20%", "托管费率", "--", "起购金额", "10"];
  expect(textsOf(<RuleInformationBlock information={{ title: "运作费率", rules }} />)).toEqual(texts);
});

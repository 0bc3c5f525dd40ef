import { useState } from "react";
import { StyleSheet, View } from "react-native";
import type { FundDetailVO } from "@/api/market/fundDetail";
import type { AssetAllocationVO, IndustryAllocationVO } from "@/api/market/holdings";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";
import { Pager } from "@/ui_kit/views/Pager";
import { TabBar } from "@/ui_kit/views/TabBar";
import {
  AllocationPieChart,
  type AllocationPieChartProps,
  allocationPieSlices,
  legendHeight,
} from "../charts/AllocationPieChart";
import { openFundArchive } from "../openFundArchive";
import { FundSection } from "./FundSection";
import { MoreLink } from "./MoreLink";
import { TopHoldingsTable } from "./TopHoldingsTable";

interface FundHoldingsSectionProps
  extends Pick<FundDetailVO, "industry" | "topStocks" | "stockPercent" | "topFunds" | "fundPercent"> {
  code: string;
  asset: AssetAllocationVO;
}

/** Shows how a fund's money is invested. */
export function FundHoldingsSection(props: FundHoldingsSectionProps) {
  const { code, asset, industry, topStocks = [], stockPercent = "--", topFunds = [], fundPercent = "--" } = props;
  return (
    <FundSection title="基金持仓" style={styles.card}>
      <Allocations charts={industry ? [assetChart(asset), industryChart(industry)] : [assetChart(asset)]} />
      {topStocks.length > 0 && (
        <>
          <Title text={`重仓股票(${stockPercent}%)`} />
          <TopHoldingsTable holdings={topStocks.slice(0, 5)} />
        </>
      )}
      {topFunds.length > 0 && (
        <>
          <Title text={`重仓基金(${fundPercent}%)`} />
          <TopHoldingsTable holdings={topFunds.slice(0, 5)} />
        </>
      )}
      <MoreLink text="更多持仓信息" onPress={() => openFundArchive(code, "holdings")} />
    </FundSection>
  );
}

interface AllocationChart extends AllocationPieChartProps {
  title: string;
}

function assetChart({ compose, reportDate, netAsset = "--" }: AssetAllocationVO): AllocationChart {
  return {
    title: "资产配置",
    slices: allocationPieSlices(compose),
    date: reportDate,
    header: { label: "净资产", value: netAsset },
  };
}

function industryChart({ industryCompose, industryComposeWhole, updateDate }: IndustryAllocationVO): AllocationChart {
  return {
    title: "行业分布",
    slices: allocationPieSlices(industryCompose),
    legendSlices: allocationPieSlices(industryComposeWhole),
    date: updateDate,
  };
}

function Allocations({ charts }: { charts: [AllocationChart, ...AllocationChart[]] }) {
  const [tab, setTab] = useState(0);
  const titles = charts.map(({ title }) => title);
  // After a reload the industry chart may be gone while its tab is still selected.
  const chart = charts[tab] ?? charts[0];
  return (
    <>
      {charts.length > 1 ? (
        <TabBar titles={titles} selected={tab} onSelect={setTab} style={styles.tabs} />
      ) : (
        <Title text={chart.title} />
      )}
      <Pager
        count={charts.length}
        index={charts.indexOf(chart)}
        onIndexChange={setTab}
        renderPage={(page) => (
          <View style={styles.chart}>
            <AllocationPieChart {...(charts[page] ?? chart)} />
          </View>
        )}
        style={{ height: Math.max(CHART_HEIGHT, legendHeight(chart) + 2 * CHART_MARGIN) }}
      />
    </>
  );
}

function Title({ text }: { text: string }) {
  return (
    <Label role="heading" aria-level={3} weight="500" color={AppColors.textTitle} style={styles.title}>
      {text}
    </Label>
  );
}

const CHART_HEIGHT = 164;
const CHART_MARGIN = 12;

const styles = StyleSheet.create({
  card: { paddingBottom: 0 },
  chart: { minHeight: CHART_HEIGHT, paddingVertical: CHART_MARGIN, justifyContent: "center" },
  tabs: { marginTop: -8, marginHorizontal: -15 },
  title: { paddingTop: 10, paddingBottom: 4 },
});

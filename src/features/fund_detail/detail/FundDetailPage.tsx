import { observer } from "mobx-react-lite";
import { StyleSheet, View } from "react-native";
import type { FundDetailVO } from "@/api/market/fundDetail";
import { RefreshableScrollView } from "@/ui_kit/lists/RefreshableScrollView";
import type { PageProps } from "@/ui_kit/navigation/pages";
import { usePageState } from "@/ui_kit/navigation/usePageState";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { AppBar } from "@/ui_kit/views/AppBar";
import { SectionCard } from "@/ui_kit/views/SectionCard";
import { FeatureDataSection } from "../sections/FeatureDataSection";
import { FundHoldingsSection } from "../sections/FundHoldingsSection";
import { FundNewsSection } from "../sections/FundNewsSection";
import { HistoryPerformanceSection } from "../sections/HistoryPerformanceSection";
import { TradeRulesSection } from "../sections/TradeRulesSection";
import { FundDetailPageState } from "./FundDetailPageState";

/** All about one fund. */
export const FundDetailPage = observer(function FundDetailPage({ args }: PageProps<"FundDetailPage">) {
  const { code, name } = args;
  const state = usePageState(() => new FundDetailPageState(code));
  const { detail } = state;
  return (
    <View style={styles.page}>
      <AppBar title="基金详情" />
      <RefreshableScrollView onRefresh={() => detail.load()} contentContainerStyle={styles.content}>
        <SectionCard title={name} />
        {detail.value && <Sections code={code} name={name} detail={detail.value} />}
      </RefreshableScrollView>
    </View>
  );
});

function Sections({ code, name, detail }: { code: string; name: string; detail: FundDetailVO }) {
  const { specialDataList = [], stageGains, historyNetWorth, tradeRule, asset, newsInfoList = [] } = detail;
  const isMoneyFund = detail.quotationData?.fundNavWithTrade?.cashFundCode === true;
  return (
    <>
      {specialDataList.length > 0 && (
        <FeatureDataSection
          fundName={name}
          specialData={specialDataList}
          profitChances={[]}
          havingTradeAccountNum={detail.havingTradeAccountNum}
        />
      )}
      {stageGains && historyNetWorth && (
        <HistoryPerformanceSection
          code={code}
          isMoneyFund={isMoneyFund}
          stageGains={stageGains}
          historyNetWorth={historyNetWorth}
        />
      )}
      {tradeRule && <TradeRulesSection code={code} tradeRule={tradeRule} isRollProduct={detail.rollProduct === true} />}
      {asset && <FundHoldingsSection code={code} {...detail} asset={asset} />}
      {newsInfoList.length > 0 && <FundNewsSection code={code} articles={newsInfoList} />}
    </>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: AppColors.pageBackground },
  content: { paddingVertical: 10 },
});

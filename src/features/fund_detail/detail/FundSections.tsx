/*
 * Lays out the part of a fund's page that depends on the loaded record. The chart area comes first
 * and is there from the start, as an empty card until the record arrives. The other sections
 * follow once there is a record, and most of them are left out if their data is missing or empty.
 * Wrappers around some sections report their position to the shared anchors, which use it for
 * scrolling and for the active tab.
 */
import { observer } from "mobx-react-lite";
import { memo, type ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import type { FundDetailVO } from "@/api/market/fundDetail";
import { sized } from "@/ui_kit/layout/sized";
import { FeatureDataSection } from "../sections/FeatureDataSection";
import { FundHoldingsSection } from "../sections/FundHoldingsSection";
import { FundNewsSection } from "../sections/FundNewsSection";
import { FundSection } from "../sections/FundSection";
import { HistoryPerformanceSection } from "../sections/HistoryPerformanceSection";
import { IndexValuationCard } from "../sections/IndexValuationCard";
import { TradeRulesSection } from "../sections/TradeRulesSection";
import type { SectionAnchors } from "./anchors/SectionAnchors";
import { DividendsSection } from "./archive/DividendsSection";
import { FundArchiveSection } from "./archive/FundArchiveSection";
import { FundNoticesSection } from "./archive/FundNoticesSection";
import { MoneyFundChartCard } from "./chart_card/MoneyFundChartCard";
import { TrendChartCard } from "./chart_card/TrendChartCard";
import type { FundDetailPageState } from "./FundDetailPageState";

interface FundSectionsProps {
  /**
   * Carries what arrives apart from the record: the charts, the valuation and the profit chances.
   */
  state: FundDetailPageState;
  /** The fund's record. Until it is loaded, an empty card keeps the space for the charts. */
  detail: FundDetailVO | undefined;
  anchors: SectionAnchors;
}

/** The sections below the fund's main figures, from the charts to the news. */
export const FundSections = memo(function FundSections({ state, detail, anchors }: FundSectionsProps) {
  // Tab 1 is anchored around the empty card too, so its position is known before the record is
  // loaded.
  return (
    <>
      <Anchored anchors={anchors} tab={1}>
        {detail ? <FundChartCard state={state} /> : <FundSection style={styles.chartToCome} />}
      </Anchored>
      {detail && <RecordSections state={state} detail={detail} anchors={anchors} />}
    </>
  );
});

/**
 * Uses the same flag by which the page state chooses the charts to load, so the card matches the
 * charts that were requested.
 */
const FundChartCard = observer(function FundChartCard({ state }: { state: FundDetailPageState }) {
  const { isMoneyFund, charts, moneyFundCharts } = state;
  return isMoneyFund ? <MoneyFundChartCard charts={moneyFundCharts} /> : <TrendChartCard charts={charts} />;
});

/**
 * Narrows `detail` to a loaded record, so that the sections needn't check for it again.
 */
interface RecordSectionsProps extends FundSectionsProps {
  detail: FundDetailVO;
}

/**
 * Observes the state itself, because the valuation and the profit chances can arrive after the
 * record, when the props no longer change. For a money-market fund the chances aren't loaded and
 * stay empty.
 */
const RecordSections = observer(function RecordSections({ state, detail, anchors }: RecordSectionsProps) {
  const { valuation, profitChances, isMoneyFund } = state;
  const { code, name } = state.fund;
  // The defaults replace only `undefined`. They let the length checks below treat a missing list
  // like an empty one.
  const { specialDataList = [], stageGains, historyNetWorth, tradeRule, asset, managers = [] } = detail;
  const { noticeDataList = [], bonusDataList = [], newsInfoList = [] } = detail;
  // The sections stand in the order of their tab numbers, on which the search for the active tab
  // relies. Without trade rules tab 2 has no position, and a tap on it scrolls to the archive of
  // tab 3.
  return (
    <>
      {valuation.isShown && <IndexValuationCard point={valuation.point} />}
      {specialDataList.length > 0 && (
        <FeatureDataSection
          fundName={name}
          specialData={specialDataList}
          profitChances={profitChances}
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
      {tradeRule && (
        <Anchored anchors={anchors} tab={2}>
          <TradeRulesSection code={code} tradeRule={tradeRule} isRollProduct={detail.rollProduct === true} />
        </Anchored>
      )}
      <Anchored anchors={anchors} tab={3}>
        <FundArchiveSection
          code={code}
          createDate={detail.createDate}
          fundScale={detail.fundScale}
          managers={managers}
        />
      </Anchored>
      {asset && <FundHoldingsSection code={code} {...detail} asset={asset} />}
      {noticeDataList.length > 0 && <FundNoticesSection code={code} notices={noticeDataList} />}
      {bonusDataList.length > 0 && <DividendsSection code={code} dividends={bonusDataList} />}
      {newsInfoList.length > 0 && <FundNewsSection code={code} articles={newsInfoList} />}
    </>
  );
});

/** Remembers where a tab's content begins, so that a tap on the tab can scroll there. */
function Anchored({ anchors, tab, children }: { anchors: SectionAnchors; tab: number; children: ReactNode }) {
  // The reported `y` is relative to the parent view. The components above return fragments, so all
  // anchored views share one parent and their positions can be compared. Another view around one
  // of them would shift its position. The layout is reported again when a section above changes
  // its height.
  return <View onLayout={sized(({ y }) => anchors.place(tab, y))}>{children}</View>;
}

/**
 * Roughly reserves the space of the chart card, so that the content moves less when the record
 * arrives.
 */
const styles = StyleSheet.create({ chartToCome: { height: 350 } });

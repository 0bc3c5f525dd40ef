import { observer } from "mobx-react-lite";
import { StyleSheet } from "react-native";
import type { ChannelFundDetailVO, HoldingFundDetailVO } from "@/api/trade/holdings";
import { IndexValuationCard } from "@/features/fund_detail";
import { RefreshableScrollView } from "@/ui_kit/lists/RefreshableScrollView";
import { CashUpgradeCard } from "./CashUpgradeCard";
import { ChannelCard } from "./channels/ChannelCard";
import { HoldingChartCard } from "./charts/HoldingChartCard";
import { DividendEntry } from "./DividendEntry";
import { FundHeader } from "./FundHeader";
import type { HoldingDetailPageState } from "./HoldingDetailPageState";
import { HoldingEntries } from "./HoldingEntries";
import { MaturitySection } from "./maturity/MaturitySection";

interface HoldingSectionsProps {
  state: HoldingDetailPageState;
  detail: HoldingFundDetailVO;
  channel: ChannelFundDetailVO;
}

/** The sections of `HoldingDetailPage`, from the fund's name down to its dividends. */
export const HoldingSections = observer(function HoldingSections({ state, detail, channel }: HoldingSectionsProps) {
  const { args, channels, valuation, charts, isUpgradable, cashAccountYield } = state;
  const { code, showDetailLink = false } = args;
  const { fundCode = code, fundNavWithTrade, rollFundDetails = [], hasAip, thirdPartyOnly } = detail;
  return (
    <RefreshableScrollView onRefresh={() => state.refresh()} contentContainerStyle={styles.content}>
      <FundHeader code={code} detail={detail} showDetailLink={showDetailLink} />
      <ChannelCard
        code={code}
        channels={channels}
        channel={channel}
        onChoose={(chosen) => state.chooseChannel(chosen)}
      />
      <HoldingEntries code={code} hasPlans={hasAip === true} />
      {isUpgradable && (
        <CashUpgradeCard
          fundYield={fundNavWithTrade?.sevenDayAnnualYield}
          cashAccountYield={cashAccountYield}
          onReturn={() => state.holding.renew({ isChanged: true })}
        />
      )}
      {rollFundDetails.length > 0 && (
        <MaturitySection fundCode={fundCode} tranches={rollFundDetails} onChanged={(by) => state.holding.renew(by)} />
      )}
      {valuation.isShown && <IndexValuationCard point={valuation.point} />}
      {!fundNavWithTrade?.cashFundCode && <HoldingChartCard charts={charts} hasSeveralChannels={channels.length > 1} />}
      {thirdPartyOnly === false && <DividendEntry code={code} detail={detail} />}
    </RefreshableScrollView>
  );
});

const styles = StyleSheet.create({ content: { paddingBottom: 20 } });

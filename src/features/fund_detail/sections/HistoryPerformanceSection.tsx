import { type ReactNode, useState } from "react";
import { StyleSheet, View } from "react-native";
import type { NavHistoryPointVO, StageGainVO } from "@/api/market/netValues";
import { pushPage } from "@/ui_kit/navigation/navigation";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { EmptyText } from "@/ui_kit/views/EmptyViews";
import { Pager } from "@/ui_kit/views/Pager";
import { TabBar } from "@/ui_kit/views/TabBar";
import { NavHistoryHeader, NavHistoryRow, StageGainsHeader, StageGainsRow } from "../history/tables";
import { FundSection } from "./FundSection";
import { MoreLink } from "./MoreLink";

interface HistoryPerformanceSectionProps {
  code: string;
  isMoneyFund: boolean;
  stageGains: StageGainVO[];
  historyNetWorth: NavHistoryPointVO[];
}

/** A fund's returns over the usual periods, and its net values of the latest days. */
export function HistoryPerformanceSection(props: HistoryPerformanceSectionProps) {
  const [tab, setTab] = useState(0);
  return (
    <FundSection radius={6} style={styles.card}>
      <TabBar
        titles={props.isMoneyFund ? ["历史业绩", "七日年化"] : ["阶段涨幅", "历史净值"]}
        selected={tab}
        onSelect={setTab}
        gap={32}
      />
      <Pager
        count={2}
        index={tab}
        onIndexChange={setTab}
        renderPage={(page) => (page === 0 ? <StageGains {...props} /> : <NavHistory {...props} />)}
        style={styles.tables}
      />
    </FundSection>
  );
}

const rowLook = { height: 38, hasDivider: false };

function StageGains({ code, isMoneyFund, stageGains }: HistoryPerformanceSectionProps) {
  return (
    <Table
      header={<StageGainsHeader isMoneyFund={isMoneyFund} />}
      rows={stageGains.slice(0, 5).map((row, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the rows are always replaced together
        <StageGainsRow key={index} row={row} isMoneyFund={isMoneyFund} {...rowLook} />
      ))}
      onMore={() => pushPage("StageGainsPage", { code, isMoneyFund })}
    />
  );
}

function NavHistory({ code, isMoneyFund, historyNetWorth }: HistoryPerformanceSectionProps) {
  return (
    <Table
      header={<NavHistoryHeader isMoneyFund={isMoneyFund} />}
      rows={historyNetWorth.map((row, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the rows are always replaced together
        <NavHistoryRow key={index} row={row} isMoneyFund={isMoneyFund} {...rowLook} />
      ))}
      onMore={() => pushPage("NavHistoryPage", { code, isMoneyFund })}
    />
  );
}

interface TableProps {
  header: ReactNode;
  rows: ReactNode[];
  onMore: () => void;
}

function Table({ header, rows, onMore }: TableProps) {
  return (
    <>
      {header}
      {rows.length > 0 ? (
        <>
          <View style={styles.rows}>{rows}</View>
          <MoreLink text="查看更多" onPress={onMore} style={styles.more} />
        </>
      ) : (
        <EmptyText />
      )}
    </>
  );
}

const styles = StyleSheet.create({
  card: { padding: 0, overflow: "hidden" },
  tables: { height: 278 },
  /** Cuts off rows that don't fit, so that the link below them stays in view. */
  rows: { flexShrink: 1, overflow: "hidden" },
  more: { borderTopWidth: 0.5, borderColor: AppColors.shadow },
});

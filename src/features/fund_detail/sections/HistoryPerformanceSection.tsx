import type { NavHistoryPointVO, StageGainVO } from "@/api/market/netValues";

interface HistoryPerformanceSectionProps {
  code: string;
  isMoneyFund: boolean;
  stageGains: StageGainVO[];
  historyNetWorth: NavHistoryPointVO[];
}

/** A fund's returns over the usual periods, and its latest values. */
export function HistoryPerformanceSection(_: HistoryPerformanceSectionProps) {
  return null;
}

/** Import this file only in pages. If a tab imported it, the charts would slow down the start of the app. */
export { ChartArea } from "./charts/ChartArea";
export { ChartLegendItem } from "./charts/ChartLegend";
export type { ChartPoint } from "./charts/ChartPoint";
export { seriesPoints } from "./charts/chartPoints";
export { FundLineChart } from "./charts/FundLineChart";
export { PerformanceChart } from "./charts/PerformanceChart";
export { logFailure, PeriodSeries, performanceOf } from "./charts/PeriodSeries";
export { ChartCard } from "./detail/chart_card/ChartCard";
export { managersOf } from "./detail/chart_card/managersOf";
export { IndexValuation } from "./sections/IndexValuation";
export { IndexValuationCard } from "./sections/IndexValuationCard";

export type { AxisLook } from "./Axes";
export { ChartZoom } from "./ChartZoom";
export type { ChartDot } from "./LineLayer";
export type { ChartNote } from "./noteLayout";
export type { ChartLine, Place } from "./Plot";
export { Ring, type RingSlice } from "./Ring";
export { TimeChart, type TimeChartProps } from "./TimeChart";
export type { TrackballLook } from "./Trackball";

export type { AxisLook } from "./Axes";
export { ChartZoom } from "./ChartZoom";
export type { ChartNote } from "./noteLayout";
export type { ChartLine, Place } from "./Plot";
export { Ring } from "./Ring";
export { TimeChart } from "./TimeChart";
export type { TrackballLook } from "./Trackball";

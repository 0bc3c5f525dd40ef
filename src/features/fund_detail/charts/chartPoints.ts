import type { AccProfitSeriesVO } from "@/api/trade/profits";
import type { FundSeriesListVO } from "@/api/trade/series";
import { parseDateTime } from "@/core/time";
import { type ChartEventMarker, type ChartPoint, eventMarkerColor } from "./ChartPoint";

/** A chart has no room for all names of events. So it prefers the first event of each of these kinds (`firstOfKind`). */
const namedEvents = ["买入", "卖出", "转入", "转出", "分红", "基金经理变更"];

/** Returns the points and events of a fund's return. Both lists are empty if no day has a value. */
export function performancePoints({ series = [] }: AccProfitSeriesVO) {
  const points: ChartPoint[] = [];
  const markers: ChartEventMarker[] = [];
  const toBeNamed = new Set(namedEvents);
  for (const { x, y, y1, y2, eventPoints = [] } of series) {
    const point = pointAt(x, { y, y1, y2 });
    for (const { event = "", type } of eventPoints) {
      const colour = eventMarkerColor(type);
      Object.assign(point, { label: event, colour, hasEvent: true, firstOfKind: toBeNamed.delete(event) });
      markers.push({ text: event, colour, point });
    }
    points.push(point);
  }
  return points.some(({ y }) => y !== undefined) ? { points, markers } : { points: [], markers: [] };
}

/** Joins the first three series of a reply into one line. */
export function seriesPoints({ seriesList = [] }: FundSeriesListVO): ChartPoint[] {
  return seriesList.slice(0, 3).flatMap(({ data = [] }) => data.map(({ x, y }) => pointAt(x, { y })));
}

function pointAt(x: string | undefined, values: Partial<ChartPoint>): ChartPoint {
  const time = parseDateTime(x ?? "");
  if (!time) throw new Error(`Not a date: ${x}`);
  return { time, y1: 0, y2: 0, z: 0, label: "", hasEvent: false, ...values };
}

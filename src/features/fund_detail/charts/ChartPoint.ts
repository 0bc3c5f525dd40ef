import { observed } from "@/core/observed";
import { AppColors } from "@/ui_kit/theme/AppColors";

/** One point of a fund's chart. */
export interface ChartPoint {
  time: Date;
  /** The fund's own value. Where one is missing its line has a gap. */
  y?: number;
  /** Those it is compared with: funds of its kind, and an index. */
  y1?: number;
  y2?: number;
  /** The estimated net value, on the chart of one day. */
  z: number;
  /** What happened on this day; "" for nothing. */
  label: string;
  colour?: string;
  hasEvent: boolean;
  /** The first point with an event of this kind. */
  firstOfKind?: boolean;
}

/** One event on a chart. A point may have several. */
export interface ChartEventMarker {
  text: string;
  colour: string;
  point: ChartPoint;
}

/** The colour of an event by the type that the back-end gives it. */
export function eventMarkerColor(type: string | undefined): string {
  return eventColors[type ?? ""] ?? AppColors.brandRed;
}

const eventColors: Record<string, string> = {
  "1": "#3E5CD7",
  "4": "#FB7C19",
  "5": "#AD71FC",
  manager_change: "#AD71FC",
};

/** The point under the finger. The readout alone listens to it, so that the chart isn't drawn anew. */
export class TouchedPointNotifier {
  point: ChartPoint | undefined = undefined;

  constructor() {
    observed(this);
  }

  set(point: ChartPoint | undefined): void {
    this.point = point;
  }

  /** The touched one of these points; none while the finger's belongs to another period. */
  among(points: readonly ChartPoint[]): ChartPoint | undefined {
    return this.point && points.includes(this.point) ? this.point : undefined;
  }
}

/** The event from which a chart leads to the fund's managers. */
export const MANAGER_CHANGE = "基金经理变更";

/** With an arrow where there is more to see. */
export function eventName(text: string): string {
  return text === MANAGER_CHANGE ? `${text} ﹥` : text;
}

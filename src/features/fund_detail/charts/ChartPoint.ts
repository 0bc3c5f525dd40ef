import { observed } from "@/core/observed";
import { AppColors } from "@/ui_kit/theme/AppColors";

/** One point of a fund's chart. */
export interface ChartPoint {
  time: Date;
  /** The value of the main line, such as the fund's return. `undefined` makes a gap in the line. */
  y?: number;
  /** The value of similar funds. */
  y1?: number;
  /** The value of an index. */
  y2?: number;
  /** The estimated net value. Only used by the chart of today's estimates. */
  z: number;
  /** The name of the day's event, such as 分红. If the day has several events, the last one's. Empty if there is none. */
  label: string;
  colour?: string;
  hasEvent: boolean;
  /** Whether the event is the first of a kind in `namedEvents`. Charts prefer to show the names of these events. */
  firstOfKind?: boolean;
}

/** An event on a chart. A point may have several. */
export interface ChartEventMarker {
  text: string;
  colour: string;
  point: ChartPoint;
}

/** Returns the colour of an event. `type` is the back-end's code. */
export function eventMarkerColor(type: string | undefined): string {
  return eventColors[type ?? ""] ?? AppColors.brandRed;
}

const eventColors: Record<string, string> = {
  "1": "#3E5CD7",
  "4": "#FB7C19",
  "5": "#AD71FC",
  manager_change: "#AD71FC",
};

/** The touched point of a chart. The chart doesn't observe it, so that a touch doesn't redraw the chart. */
export class TouchedPointNotifier {
  point: ChartPoint | undefined = undefined;

  constructor() {
    observed(this);
  }

  set(point: ChartPoint | undefined): void {
    this.point = point;
  }

  /** Returns the touched point, or `undefined` if it isn't one of `points`. */
  among(points: readonly ChartPoint[]): ChartPoint | undefined {
    return this.point && points.includes(this.point) ? this.point : undefined;
  }
}

/** The name of the event on days when the fund's managers changed. Taps on it lead to the managers. */
export const MANAGER_CHANGE = "基金经理变更";

/** Returns the name of an event as a chart shows it. An arrow means that a tap opens the fund's managers. */
export function eventName(text: string): string {
  return text === MANAGER_CHANGE ? `${text} ﹥` : text;
}

import { reaction } from "mobx";
import type { ManagerTabVO } from "@/api/market/managers";
import { observed } from "@/core/observed";
import { type ChartNote, ChartZoom, type Place } from "@/ui_kit/charts";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { type ChartPoint, eventName, MANAGER_CHANGE } from "./ChartPoint";
import { showManagerChangeDialog } from "./managerChangeDialog";

/** In points. A second tap this close to the first one opens the dialog about a change of managers. */
const REACH = 30;

/** The zoom of a chart, and the events that the user has tapped. */
export class FundLineChartState {
  readonly zoom = new ChartZoom(1 / 12);
  /** The names that are shown at the tapped events. */
  tapLabels: ChartNote[] = [];
  private managerChangeTapPoints: Place[] = [];
  private previousCount = 0;

  constructor() {
    observed(this);
    reaction(
      () => [this.zoom.shown, this.zoom.start],
      () => this.clearLabels(),
    );
  }

  /** A different number of points means another period. The zoom and the names of tapped events are then reset. */
  showPoints({ length }: readonly ChartPoint[]): void {
    if (length > 0 && this.previousCount > 0 && length !== this.previousCount) {
      this.clearLabels();
      this.zoom.reset();
    }
    this.previousCount = length;
  }

  tapPoint(points: readonly ChartPoint[], index: number, place: Place, managerTab: ManagerTabVO | undefined): void {
    const isNear = ({ x, y }: Place) => Math.abs(x - place.x) <= REACH && Math.abs(y - place.y) <= REACH;
    if (this.managerChangeTapPoints.some(isNear)) {
      if (managerTab) showManagerChangeDialog(managerTab);
      return;
    }
    const event = eventNear(points, index);
    const { label = "", colour = AppColors.brandRed } = points[event] ?? {};
    if (label === "") return;
    if (label === MANAGER_CHANGE) this.managerChangeTapPoints.push(place);
    if (this.tapLabels.some((shown) => shown.index === event)) return;
    this.tapLabels = [...this.tapLabels, { index: event, text: eventName(label), color: colour }];
  }

  private clearLabels(): void {
    if (this.tapLabels.length > 0) this.tapLabels = [];
    this.managerChangeTapPoints = [];
  }
}

/** Returns the index of the event at a tapped point, or near it. -1 if there is none. */
export function eventNear(points: readonly ChartPoint[], index: number): number {
  const last = points.length - 1;
  const isInside = index >= 2 && index + 2 < last;
  const beside = isInside ? [-1, 1, -2, 2, -3, 3, -4, 4].map((step) => Math.min(Math.max(index + step, 0), last)) : [];
  return [index, ...beside].find((other) => points[other]?.hasEvent) ?? -1;
}

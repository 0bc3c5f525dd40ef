import type { ChartPoint } from "./ChartPoint";

export interface TouchReports {
  /** Called with the point under the finger. */
  onTouch?: (point: ChartPoint) => void;
  /** Called with the place in the list of the point under the finger; -1 when that is lifted. */
  onTouchIndex?: (index: number) => void;
}

/** Tells a page what its chart was touched at. */
export function reportTouches(points: readonly ChartPoint[], { onTouch, onTouchIndex }: TouchReports) {
  return {
    onTrack(index: number) {
      onTouchIndex?.(index);
      const point = points[index];
      if (point) onTouch?.(point);
    },
    onLift: () => onTouchIndex?.(-1),
  };
}

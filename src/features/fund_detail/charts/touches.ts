import type { ChartPoint } from "./ChartPoint";

export interface TouchReports {
  /** Called with the point under the finger. */
  onTouch?: (point: ChartPoint) => void;
  /** Called with the index of the point under the finger, and with -1 when the finger is lifted. */
  onTouchIndex?: (index: number) => void;
}

/** Returns the callbacks by which a `TimeChart` reports touches. */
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

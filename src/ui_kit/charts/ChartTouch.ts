import { observed } from "@/core/observed";
import type { Margins } from "./Axes";
import type { Finger, GestureTarget } from "./ChartGestures";
import type { ChartZoom } from "./ChartZoom";
import type { ChartDot } from "./LineLayer";
import { noteAt, type PlacedNote } from "./noteLayout";
import type { Place, Plot } from "./Plot";

const NONE = -1;
/** In milliseconds. The text beside a tapped point disappears after this time. */
const TAP_SHOWN_FOR = 3_000;

/**
 * The points of a chart that the user touches. Only small views at these points observe them, so the chart itself isn't
 * rendered again.
 */
export class ChartTouch {
  /** The index of the point under a finger after a long press, or -1. */
  tracked = NONE;
  /** In points. The finger's distance from the top of the area with the lines. */
  fingerY = 0;
  /** The index of the point that was tapped a moment ago, or -1. */
  tapped = NONE;
  private timer: ReturnType<typeof setTimeout> | undefined = undefined;

  constructor() {
    observed(this);
  }

  track(index: number, y: number): void {
    this.tracked = index;
    this.fingerY = y;
    this.endTap();
  }

  lift(): void {
    this.tracked = NONE;
  }

  tap(index: number): void {
    this.endTap();
    this.tapped = index;
    this.timer = setTimeout(() => this.endTap(), TAP_SHOWN_FOR);
  }

  end(): void {
    this.lift();
    this.endTap();
  }

  private endTap(): void {
    clearTimeout(this.timer);
    this.tapped = NONE;
  }
}

/** How a chart reacts to the user's gestures. */
export interface TouchOptions {
  /** The part of the chart that is in view, which the gestures change. `undefined` if the chart can't be zoomed. */
  zoom?: ChartZoom;
  /** Whether a double tap zooms in. If so, a single tap is recognised a moment later. */
  zoomsByTaps?: boolean;
  /** Called after a long press with the index of the point under the finger, and again each time the index changes. */
  onTrack?: (index: number) => void;
  onLift?: () => void;
  onTap?: (index: number, place: Place) => void;
}

interface Touched extends TouchOptions {
  touch: ChartTouch;
  hasTrackball: boolean;
  plot: Plot;
  margins: Margins;
  notes: readonly PlacedNote[];
  dots: readonly ChartDot[];
}

export function touchTarget(options: Touched): GestureTarget {
  const { touch, hasTrackball, plot, margins, notes, dots, zoom, zoomsByTaps, onTrack, onLift, onTap } = options;
  const fractionAt = (x: number) => (x - margins.left) / plot.width;
  const track = (finger: Finger) => {
    const index = plot.indexAt(finger.x - margins.left);
    if (index === NONE) return;
    if (index !== touch.tracked) onTrack?.(index);
    touch.track(index, finger.y - margins.top);
  };
  return {
    onTrack: hasTrackball ? track : undefined,
    onLift() {
      touch.lift();
      onLift?.();
    },
    onTap(finger) {
      const tap = { x: finger.x - margins.left, y: finger.y - margins.top };
      const marked = dots.map(({ index }) => index);
      const index = noteAt(notes, tap)?.index ?? plot.indexNear(tap, marked);
      const place = plot.placeOf(index);
      if (!place) return;
      touch.tap(index);
      onTap?.(index, place);
    },
    onDoubleTap: zoom && zoomsByTaps ? ({ x }) => zoom.magnify(2, fractionAt(x)) : undefined,
    canPan: () => zoom?.isZoomed === true,
    onPan: (distance) => zoom?.pan(distance / plot.width),
    onPinch: zoom && ((factor, centre) => zoom.magnify(factor, fractionAt(centre))),
  };
}

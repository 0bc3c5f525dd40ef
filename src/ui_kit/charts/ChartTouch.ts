import { observed } from "@/core/observed";
import type { Margins } from "./Axes";
import type { Finger, GestureTarget } from "./ChartGestures";
import type { ChartZoom } from "./ChartZoom";
import type { ChartDot } from "./LineLayer";
import { noteAt, type PlacedNote } from "./noteLayout";
import type { Place, Plot } from "./Plot";

const NONE = -1;
const TAP_SHOWN_FOR = 3_000;

/** The points that are touched. Nothing but what is drawn beside them listens to it. */
export class ChartTouch {
  /** Under a finger that rests or moves on. */
  tracked = NONE;
  /** The finger's own height on the chart. */
  fingerY = 0;
  /** For a while after a tap. */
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

/** What fingers can do to a chart. */
export interface TouchOptions {
  /** Without one the chart can't be zoomed. */
  zoom?: ChartZoom;
  /** Two taps bring the chart closer; a single one is then known a moment later. */
  zoomsByTaps?: boolean;
  /** The point under the trackball. */
  onTrack?: (index: number) => void;
  /** Every time that a finger is lifted. */
  onLift?: () => void;
  /** The point that was tapped, and where it lies. */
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
  const shareAt = (x: number) => (x - margins.left) / plot.width;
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
    onDoubleTap: zoom && zoomsByTaps ? ({ x }) => zoom.magnify(2, shareAt(x)) : undefined,
    canPan: () => zoom?.isZoomed === true,
    onPan: (distance) => zoom?.pan(distance / plot.width),
    onPinch: zoom && ((factor, centre) => zoom.magnify(factor, shareAt(centre))),
  };
}

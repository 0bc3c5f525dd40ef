/** The position of a finger, counted from the upper left corner of the chart. */
export interface Finger {
  x: number;
  y: number;
}

/** The callbacks for gestures on a chart. Without a callback, drags and pinches go to the page around the chart. */
export interface GestureTarget {
  onTap?: (finger: Finger) => void;
  onDoubleTap?: (finger: Finger) => void;
  /** Called after a long press, and then each time the finger moves. */
  onTrack?: (finger: Finger) => void;
  onLift?: () => void;
  /** Whether a part of the chart is out of view at the sides. */
  canPan?: () => boolean;
  onPan?: (distance: number) => void;
  /** Called when the distance between two fingers has grown by `factor`. `centre` is the x position between them. */
  onPinch?: (factor: number, centre: number) => void;
}

/** In milliseconds. A finger that has rested this long makes a long press. */
const HOLD_AFTER = 300;
/** In milliseconds. The longest time between the two taps of a double tap. */
const DOUBLE_TAP = 250;
/** In points. A finger that has moved less than this still counts as resting. */
const SLOP = 8;

type Mode = "none" | "pressed" | "tracking" | "panning" | "pinching";

/** Recognises taps, long presses, drags and pinches by the positions of the fingers. */
export class ChartGestures {
  private mode: Mode = "none";
  private fingers: Finger[] = [];
  private hold: ReturnType<typeof setTimeout> | undefined;
  private firstTap: ReturnType<typeof setTimeout> | undefined;

  constructor(
    private readonly target: () => GestureTarget,
    /** Called with whether the chart follows the fingers. While it does, the page must not scroll. */
    private readonly onBusy: (isBusy: boolean) => void = () => {},
  ) {}

  get isBusy(): boolean {
    return this.mode !== "none" && this.mode !== "pressed";
  }

  down(fingers: Finger[]): void {
    this.fingers = fingers;
    clearTimeout(this.hold);
    if (fingers.length > 1) {
      if (this.mode === "tracking") this.target().onLift?.();
      this.enter(this.target().onPinch ? "pinching" : "none");
      return;
    }
    this.enter("pressed");
    if (this.target().onTrack) this.hold = setTimeout(() => this.track(), HOLD_AFTER);
  }

  move(fingers: Finger[]): void {
    const [before, now] = [this.fingers[0], fingers[0]];
    if (!before || !now) return;
    if (this.mode === "pressed") {
      const [right, down] = [Math.abs(now.x - before.x), Math.abs(now.y - before.y)];
      if (Math.hypot(right, down) < SLOP) return;
      clearTimeout(this.hold);
      this.enter(right > down && this.target().canPan?.() ? "panning" : "none");
    }
    if (this.mode === "tracking") this.target().onTrack?.(now);
    if (this.mode === "panning") this.target().onPan?.(now.x - before.x);
    if (this.mode === "pinching") this.pinch(fingers);
    this.fingers = fingers;
  }

  /** Called when a finger is lifted. `fingers` are the ones that are still on the chart. */
  up(fingers: Finger[]): void {
    clearTimeout(this.hold);
    const [finger] = this.fingers;
    this.target().onLift?.();
    if (this.mode === "pressed" && finger) this.tap(finger);
    this.fingers = fingers;
    this.enter(this.mode === "pinching" && fingers.length === 1 ? "panning" : "none");
  }

  /** Called when the page begins to scroll with the finger, or when the chart disappears. */
  cancel(): void {
    clearTimeout(this.hold);
    if (this.mode === "none") return;
    this.enter("none");
    this.target().onLift?.();
  }

  private track(): void {
    const [finger] = this.fingers;
    if (!finger) return;
    this.enter("tracking");
    this.target().onTrack?.(finger);
  }

  private pinch(fingers: Finger[]): void {
    const [before, now] = [spreadOf(this.fingers), spreadOf(fingers)];
    if (!before || !now) return;
    this.target().onPinch?.(now.distance / before.distance, now.centre);
    this.target().onPan?.(now.centre - before.centre);
  }

  /** Reports a tap. If the chart handles double taps too, waits until it is clear that no second tap follows. */
  private tap(finger: Finger): void {
    const { onTap, onDoubleTap } = this.target();
    if (!onDoubleTap) {
      onTap?.(finger);
    } else if (this.firstTap) {
      clearTimeout(this.firstTap);
      this.firstTap = undefined;
      onDoubleTap(finger);
    } else {
      this.firstTap = setTimeout(() => {
        this.firstTap = undefined;
        this.target().onTap?.(finger);
      }, DOUBLE_TAP);
    }
  }

  private enter(mode: Mode): void {
    const wasBusy = this.isBusy;
    this.mode = mode;
    if (this.isBusy !== wasBusy) this.onBusy(this.isBusy);
  }
}

function spreadOf([one, two]: Finger[]) {
  if (!one || !two) return undefined;
  return { distance: Math.max(Math.hypot(two.x - one.x, two.y - one.y), 1), centre: (one.x + two.x) / 2 };
}

/** Where a finger lies on the chart, in from its upper left corner. */
export interface Finger {
  x: number;
  y: number;
}

/** What a chart does with fingers. What it leaves out is left to the page around it. */
export interface GestureTarget {
  onTap?: (finger: Finger) => void;
  onDoubleTap?: (finger: Finger) => void;
  /** The finger has rested, and moves on from there. */
  onTrack?: (finger: Finger) => void;
  /** Every time that a finger is lifted. */
  onLift?: () => void;
  /** Whether there is more to see at the sides. */
  canPan?: () => boolean;
  onPan?: (distance: number) => void;
  /** The fingers around `centre` have moved apart by `factor`. */
  onPinch?: (factor: number, centre: number) => void;
}

const HOLD_AFTER = 300;
const DOUBLE_TAP = 250;
/** As far as this a resting finger may move. */
const SLOP = 8;

type Mode = "none" | "pressed" | "tracking" | "panning" | "pinching";

/** Makes taps, long presses, drags and pinches out of fingers that come, move and go. */
export class ChartGestures {
  private mode: Mode = "none";
  private fingers: Finger[] = [];
  private hold: ReturnType<typeof setTimeout> | undefined;
  private firstTap: ReturnType<typeof setTimeout> | undefined;

  constructor(
    private readonly target: () => GestureTarget,
    /** Told when the fingers belong to the chart alone, so that nothing around it may scroll, and when no more. */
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

  /** A finger was lifted: `fingers` are those that are left. */
  up(fingers: Finger[]): void {
    clearTimeout(this.hold);
    const [finger] = this.fingers;
    this.target().onLift?.();
    if (this.mode === "pressed" && finger) this.tap(finger);
    this.fingers = fingers;
    this.enter(this.mode === "pinching" && fingers.length === 1 ? "panning" : "none");
  }

  /** The page has taken the finger over, to scroll. */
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

  /** A tap waits for a second one only where two mean something else. */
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

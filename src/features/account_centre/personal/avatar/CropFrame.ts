import { observed } from "@/core/observed";
import type { PhotoArea } from "@/ui_kit/photos/photos";

/** A position relative to the frame's centre. */
export interface Point {
  x: number;
  y: number;
}

const LARGEST_ZOOM = 4;

/** The square part of a photo that becomes the avatar. The photo always fills the frame. */
export class CropFrame {
  /** In points. The size of one pixel of the photo on the screen. */
  scale: number;
  /** In points. The position of the photo's centre, relative to the frame's centre. */
  centre: Point = { x: 0, y: 0 };
  private readonly leastScale: number;
  private fingers: Point[] = [];

  /** `side` is the length of the frame's sides. */
  constructor(
    private readonly photo: { width: number; height: number },
    readonly side: number,
  ) {
    this.scale = this.leastScale = side / Math.min(photo.width, photo.height);
    observed(this);
  }

  get area(): PhotoArea {
    const { photo, scale, centre } = this;
    const size = Math.min(Math.round(this.side / scale), photo.width, photo.height);
    const begin = (length: number, offset: number) =>
      within(Math.round(length / 2 - offset / scale - size / 2), 0, length - size);
    return { originX: begin(photo.width, centre.x), originY: begin(photo.height, centre.y), width: size, height: size };
  }

  /** Moves and zooms the photo with the fingers. */
  follow(fingers: Point[]): void {
    const [before, now] = [this.fingers, fingers];
    this.fingers = fingers;
    // The photo stays in place when a finger is added or lifted, because the middle between the fingers jumps then.
    if (now.length === 0 || before.length !== now.length) return;
    const [from, to] = [middleOf(before), middleOf(now)];
    const factor = now.length > 1 ? spreadOf(now) / spreadOf(before) : 1;
    const scale = within(this.scale * factor, this.leastScale, this.leastScale * LARGEST_ZOOM);
    const growth = scale / this.scale;
    this.scale = scale;
    this.centre = {
      x: this.inReach(to.x + (this.centre.x - from.x) * growth, this.photo.width),
      y: this.inReach(to.y + (this.centre.y - from.y) * growth, this.photo.height),
    };
  }

  private inReach(offset: number, length: number): number {
    const reach = (length * this.scale - this.side) / 2;
    return within(offset, -reach, reach);
  }
}

function middleOf([one = { x: 0, y: 0 }, two = one]: Point[]): Point {
  return { x: (one.x + two.x) / 2, y: (one.y + two.y) / 2 };
}

function spreadOf([one = { x: 0, y: 0 }, two = one]: Point[]): number {
  return Math.max(Math.hypot(two.x - one.x, two.y - one.y), 1);
}

function within(value: number, least: number, most: number): number {
  return Math.max(Math.min(value, most), least);
}

/*
 * Drives the recogniser with lists of finger positions and compares a log of its callbacks with
 * the expected one. The target and the busy callback write to one shared array, so the order
 * between them is checked too. Time is faked: a hold or the wait for a second tap passes only when
 * a test advances the clock.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { ChartGestures } from "./ChartGestures";

beforeEach(() => {
  vi.useFakeTimers();
});

const at = (x: number, y = 50) => ({ x, y });

function fingersOn({ isZoomed = false, zoomsByTaps = false } = {}) {
  const told: string[] = [];
  // Logs the first argument alone, and a finger by its x. Without an argument just the name is
  // left, because `join` makes `undefined` empty and `trim` drops the space.
  const tell = (name: string) => (value?: number | { x: number }) =>
    told.push([name, typeof value === "object" ? value.x : value].join(" ").trim());
  const gestures = new ChartGestures(
    () => ({
      onTap: tell("tap"),
      onDoubleTap: zoomsByTaps ? tell("double tap") : undefined,
      onTrack: tell("track"),
      onLift: tell("lift"),
      canPan: () => isZoomed,
      onPan: tell("pan"),
      onPinch: tell("pinch"),
    }),
    (isBusy) => told.push(isBusy ? "busy" : "free"),
  );
  return { gestures, told };
}

test("after a long press the chart follows the finger, and the page can't scroll until it is lifted", () => {
  const { gestures, told } = fingersOn();
  gestures.down([at(10)]);
  // Three points are within the slop, so the hold goes on and the position isn't stored: tracking
  // starts at 10, not 13.
  gestures.move([at(13)]);
  vi.advanceTimersByTime(300);
  gestures.move([at(60, 200)]);
  gestures.up([]);
  expect(told).toEqual(["busy", "track 10", "track 60", "lift", "free"]);
});

test("a finger that moves at once scrolls the page, or moves a chart that is zoomed in", () => {
  const still = fingersOn();
  still.gestures.down([at(10)]);
  still.gestures.move([at(40)]);
  // Leaving the slop has cleared the hold, so no tracking starts however long the finger stays.
  vi.advanceTimersByTime(1000);
  still.gestures.cancel();
  expect(still.told).toEqual([]);

  const zoomed = fingersOn({ isZoomed: true });
  zoomed.gestures.down([at(10)]);
  zoomed.gestures.move([at(40)]);
  zoomed.gestures.move([at(45)]);
  zoomed.gestures.up([]);
  zoomed.gestures.down([at(10)]);
  // Mostly downwards, so this drag is left to the page even though the chart is zoomed in.
  zoomed.gestures.move([at(10, 90)]);
  expect(zoomed.told).toEqual(["busy", "pan 30", "pan 5", "lift", "free"]);
});

test("two fingers zoom the chart, and the finger that remains moves it", () => {
  const { gestures, told } = fingersOn();
  gestures.down([at(100)]);
  gestures.down([at(100), at(200)]);
  // The distance grows from 100 to 200, while the centre stays at 150: a pinch by 2 and a pan by
  // 0.
  gestures.move([at(50), at(250)]);
  gestures.up([at(50)]);
  gestures.move([at(60)]);
  gestures.up([]);
  expect(told).toEqual(["busy", "pinch 2", "pan 0", "lift", "pan 10", "lift", "free"]);
});

test("a tap is reported at once, unless the chart handles double taps too", () => {
  const plain = fingersOn();
  const tap = ({ gestures }: ReturnType<typeof fingersOn>) => {
    gestures.down([at(10)]);
    gestures.up([]);
  };
  tap(plain);
  expect(plain.told).toEqual(["lift", "tap 10"]);

  const zooming = fingersOn({ zoomsByTaps: true });
  tap(zooming);
  tap(zooming);
  // The second tap has cleared the timer, so no single tap may follow late.
  vi.advanceTimersByTime(1000);
  tap(zooming);
  vi.advanceTimersByTime(1000);
  expect(zooming.told.filter((line) => line !== "lift")).toEqual(["double tap 10", "tap 10"]);
});

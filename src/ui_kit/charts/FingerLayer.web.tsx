/*
 * Keeps the position of each pointer that is down and passes the whole list to a gesture
 * recogniser on every change. The listeners are attached once, on mount, and read the newest
 * target through a ref. They share one abort signal, so unmounting removes them together. Trackpad
 * pinches bypass the recogniser and go straight to `onPinch`.
 */
import { useEffect, useRef } from "react";
import { StyleSheet, View } from "react-native";
import { ChartGestures, type Finger } from "./ChartGestures";
import type { FingerLayerProps } from "./FingerLayer";

/** Reports gestures from pointer events, whose positions are right even if a browser shows the app in landscape. */
export function FingerLayer({ target, inScrolledPage }: FingerLayerProps) {
  const layer = useRef<View>(null);
  const latest = useRef(target);
  latest.current = target;
  useEffect(() => listenToFingers(layer.current as unknown as HTMLElement, () => latest.current), []);
  return <View ref={layer} style={[styles.layer, inScrolledPage ? styles.scrolled : styles.still]} />;
}

function listenToFingers(element: HTMLElement, target: () => Parameters<typeof FingerLayer>[0]["target"]) {
  const gestures = new ChartGestures(target);
  const fingers = new Map<number, Finger>();
  const listening = new AbortController();
  // `preventDefault` has no effect in a passive listener.
  const options = { signal: listening.signal, passive: false };
  const follow = ({ pointerId, offsetX: x, offsetY: y }: PointerEvent) => fingers.set(pointerId, { x, y });
  const all = () => [...fingers.values()];

  element.addEventListener(
    "pointerdown",
    (event) => {
      if (event.button !== 0) return;
      // Captured, a pointer still sends its events here after it leaves the element, so its
      // `pointerup` isn't missed and no finger stays in the map.
      element.setPointerCapture(event.pointerId);
      follow(event);
      gestures.down(all());
    },
    options,
  );
  element.addEventListener(
    "pointermove",
    (event) => {
      // A mouse also moves without a pressed button.
      if (!fingers.has(event.pointerId)) return;
      follow(event);
      gestures.move(all());
    },
    options,
  );
  element.addEventListener("pointerup", ({ pointerId }) => fingers.delete(pointerId) && gestures.up(all()), options);
  element.addEventListener(
    "pointercancel",
    () => {
      // Ends the gesture for all fingers. A later `pointerup` of another one finds nothing to
      // delete and so isn't reported.
      fingers.clear();
      gestures.cancel();
    },
    options,
  );
  // Browsers report a pinch on a trackpad as a wheel event with `ctrlKey`.
  element.addEventListener(
    "wheel",
    (event) => {
      const { onPinch } = target();
      if (!event.ctrlKey || !onPinch) return;
      event.preventDefault();
      // The exponential makes equal steps in opposite directions cancel out: -100 gives about
      // 2.72, 100 about 0.37, and 0 leaves the chart as it is.
      onPinch(Math.exp(-event.deltaY / 100), event.offsetX);
    },
    options,
  );
  // While the chart follows a finger, the page must neither scroll nor be pulled down.
  const keepFromPage = (event: Event) => {
    if (!gestures.isBusy) return;
    if (event.cancelable) event.preventDefault();
    event.stopPropagation();
  };
  element.addEventListener("touchmove", keepFromPage, options);
  element.addEventListener("mousemove", keepFromPage, options);
  element.addEventListener("contextmenu", (event) => event.preventDefault(), options);
  return () => {
    listening.abort();
    gestures.cancel();
  };
}

/**
 * With `pan-y` the browser scrolls vertically by itself and sends `pointercancel` when it starts
 * to. With `none` it leaves all drags to the chart.
 */
const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, ...({ userSelect: "none" } as object) },
  scrolled: { touchAction: "pan-y" } as object,
  still: { touchAction: "none" } as object,
});

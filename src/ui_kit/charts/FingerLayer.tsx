/*
 * Passes the responder events of an empty view over the chart to one gesture recogniser, which is
 * kept for the life of the component. While the chart follows a finger, the layer refuses to hand
 * over the responder and reports the busy state to `scrollHold`.
 */
import { useEffect, useState } from "react";
import { type GestureResponderEvent, StyleSheet, View } from "react-native";
import { scrollHold } from "../lists/scrollHold";
import { ChartGestures, type GestureTarget } from "./ChartGestures";

export interface FingerLayerProps {
  target: GestureTarget;
  /** Whether the page around the chart scrolls up and down. */
  inScrolledPage: boolean;
}

/** Covers the whole chart and reports the user's gestures to `target`. */
export function FingerLayer({ target }: FingerLayerProps) {
  const [{ gestures, aim }] = useState(() => {
    const latest = { target };
    const aimed = new ChartGestures(
      () => latest.target,
      (isBusy) => scrollHold.set(isBusy),
    );
    return { gestures: aimed, aim: latest };
  });
  // The recogniser reads this object at each callback, so a new target takes effect even in the
  // middle of a gesture.
  aim.target = target;
  // Without this, unmounting during a drag would leave `scrollHold` set.
  useEffect(() => () => gestures.cancel(), [gestures]);
  return (
    <View
      style={StyleSheet.absoluteFill}
      onStartShouldSetResponder={() => true}
      onResponderTerminationRequest={() => !gestures.isBusy}
      onResponderStart={(event) => gestures.down(fingersOf(event))}
      onResponderMove={(event) => gestures.move(fingersOf(event))}
      onResponderEnd={(event) => gestures.up(fingersOf(event))}
      onResponderTerminate={() => gestures.cancel()}
    />
  );
}

function fingersOf({ nativeEvent }: GestureResponderEvent) {
  return nativeEvent.touches.map(({ locationX: x, locationY: y }) => ({ x, y }));
}

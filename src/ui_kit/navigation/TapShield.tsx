import { useEffect, useState } from "react";
import { StyleSheet, View } from "react-native";
import { DOUBLE_TAP } from "./doubleTap";

/** Lies over what has just come into view, or is about to go: the second of two quick taps was meant for what was there. */
export function TapShield() {
  const [isUp, setIsUp] = useState(true);
  useEffect(() => {
    const timer = setTimeout(() => setIsUp(false), DOUBLE_TAP);
    return () => clearTimeout(timer);
  }, []);
  return isUp && <View style={StyleSheet.absoluteFill} />;
}

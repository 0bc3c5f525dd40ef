import { useEffect, useState } from "react";
import { StyleSheet, View } from "react-native";
import { DOUBLE_TAP } from "./doubleTap";

/**
 * Covers a view that has just appeared or is about to close, because the second of two quick taps was meant for the
 * view that was there before.
 */
export function TapShield() {
  const [isUp, setIsUp] = useState(true);
  useEffect(() => {
    const timer = setTimeout(() => setIsUp(false), DOUBLE_TAP);
    return () => clearTimeout(timer);
  }, []);
  return isUp && <View style={StyleSheet.absoluteFill} />;
}

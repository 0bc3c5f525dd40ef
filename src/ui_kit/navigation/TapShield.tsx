import { useEffect, useState } from "react";
import { StyleSheet, View } from "react-native";
import { DOUBLE_TAP } from "./doubleTap";

/** Covers a view that has just appeared or is closing, because the second of two quick taps wasn't meant for it. */
export function TapShield() {
  const [isUp, setIsUp] = useState(true);
  useEffect(() => {
    const timer = setTimeout(() => setIsUp(false), DOUBLE_TAP);
    return () => clearTimeout(timer);
  }, []);
  return isUp && <View style={StyleSheet.absoluteFill} />;
}

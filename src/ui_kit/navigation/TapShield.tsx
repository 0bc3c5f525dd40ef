import { useEffect, useState } from "react";
import { StyleSheet, View } from "react-native";

const DOUBLE_TAP = 300;

/** Lies over what has just opened: the second of two quick taps was meant for what opened it. */
export function TapShield({ duration = DOUBLE_TAP }) {
  const [isUp, setIsUp] = useState(true);
  useEffect(() => {
    const timer = setTimeout(() => setIsUp(false), duration);
    return () => clearTimeout(timer);
  }, [duration]);
  return isUp && <View style={StyleSheet.absoluteFill} />;
}

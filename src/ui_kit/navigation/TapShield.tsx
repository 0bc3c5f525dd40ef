import { useEffect, useState } from "react";
import { StyleSheet, View } from "react-native";

const DOUBLE_TAP = 300;

/** Lies over a page that has just opened: the second of two quick taps was meant for what opened it. */
export function TapShield() {
  const [isUp, setIsUp] = useState(true);
  useEffect(() => {
    const timer = setTimeout(() => setIsUp(false), DOUBLE_TAP);
    return () => clearTimeout(timer);
  }, []);
  return isUp && <View style={StyleSheet.absoluteFill} />;
}

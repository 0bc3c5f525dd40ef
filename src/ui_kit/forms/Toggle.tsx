import { useEffect, useState } from "react";
import { Animated, Platform, StyleSheet } from "react-native";
import { AppColors } from "../theme/AppColors";
import { Touchable } from "../views/Touchable";

interface ToggleProps {
  /** The text for screen readers that says what is switched. */
  label: string;
  isOn: boolean;
  onChange: (isOn: boolean) => void;
}

/** A switch. It moves when `isOn` changes, not when it is tapped, because the page may first have to ask the user. */
export function Toggle({ label, isOn, onChange }: ToggleProps) {
  const [place] = useState(() => new Animated.Value(isOn ? TRAVEL : 0));
  useEffect(() => {
    const toValue = isOn ? TRAVEL : 0;
    Animated.timing(place, { toValue, duration: 160, useNativeDriver: Platform.OS !== "web" }).start();
  }, [place, isOn]);
  return (
    <Touchable
      accessibilityRole="switch"
      aria-checked={isOn}
      label={label}
      onPress={() => onChange(!isOn)}
      hitSlop={9}
      style={[styles.track, isOn && styles.on]}
    >
      <Animated.View style={[styles.thumb, { transform: [{ translateX: place }] }]} />
    </Touchable>
  );
}

const THUMB = 22;
const TRAVEL = 20;

const styles = StyleSheet.create({
  track: { width: THUMB + TRAVEL + 4, height: THUMB + 4, padding: 2, borderRadius: 13, backgroundColor: "#DCDCDC" },
  on: { backgroundColor: AppColors.brandRed },
  thumb: {
    width: THUMB,
    height: THUMB,
    borderRadius: THUMB / 2,
    backgroundColor: AppColors.white,
    boxShadow: "0 1px 3px rgba(0, 0, 0, 0.2)",
  },
});

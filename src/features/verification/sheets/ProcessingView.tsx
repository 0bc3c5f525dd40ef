import { type ReactNode, useEffect, useState } from "react";
import { Animated, Easing, Platform, StyleSheet, type ViewStyle } from "react-native";
import { Picture } from "@/ui_kit/pictures/Picture";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";

const useNativeDriver = Platform.OS !== "web";

interface ProcessingViewProps {
  /** The name of the action. With "买入" the user reads "买入处理中..." and then "买入成功". */
  action: string;
  hasSucceeded: boolean;
}

/** Covers the sheet's keypad while a code is submitted. Fades in, so that the dot for the last digit can be seen. */
export function ProcessingView({ action, hasSucceeded }: ProcessingViewProps) {
  return (
    <Appearing duration={200} style={styles.view}>
      {hasSucceeded ? (
        <Appearing duration={1_500}>
          <Picture name="static/images/ic_loading_success.png" size={60} />
        </Appearing>
      ) : (
        <Turning>
          <Picture name="static/images/ic_loading_circle.png" size={60} />
        </Turning>
      )}
      <Label size={16} weight="500" role="status" aria-live="polite">
        {action + (hasSucceeded ? "成功" : "处理中...")}
      </Label>
    </Appearing>
  );
}

/** Rotates its content, with one turn in two seconds. */
export function Turning({ children }: { children: ReactNode }) {
  const [turn] = useState(() => new Animated.Value(0));
  useEffect(() => {
    const turning = Animated.loop(
      Animated.timing(turn, { toValue: 1, duration: 2_000, easing: Easing.linear, useNativeDriver }),
    );
    turning.start();
    return () => turning.stop();
  }, [turn]);
  const rotate = turn.interpolate({ inputRange: [0, 1], outputRange: ["0deg", "360deg"] });
  return <Animated.View style={{ transform: [{ rotate }] }}>{children}</Animated.View>;
}

interface AppearingProps {
  duration: number;
  style?: ViewStyle;
  children: ReactNode;
}

function Appearing({ duration, style, children }: AppearingProps) {
  const [opacity] = useState(() => new Animated.Value(0));
  useEffect(() => {
    const appearing = Animated.timing(opacity, { toValue: 1, duration, useNativeDriver });
    appearing.start();
    return () => appearing.stop();
  }, [opacity, duration]);
  return <Animated.View style={[style, { opacity }]}>{children}</Animated.View>;
}

const styles = StyleSheet.create({
  view: {
    ...StyleSheet.absoluteFill,
    alignItems: "center",
    justifyContent: "center",
    gap: 15,
    backgroundColor: AppColors.white,
  },
});

import { useEffect, useRef, useState } from "react";
import { ActivityIndicator, Animated, StyleSheet, View } from "react-native";
import { AppColors } from "../theme/AppColors";
import { listenToPull } from "./pullGesture";
import type { RefreshableProps } from "./Refreshable";
import { useRefreshing } from "./useRefreshing";

/** How far the list stays open while it is refreshed, and how far it must be pulled for that. */
const OPEN = 52;

/** A browser knows no pull to refresh, so the whole view is moved here. */
export function Refreshable({ onRefresh, barOver = 0, children }: RefreshableProps) {
  const area = useRef<View>(null);
  const pulled = useRef(new Animated.Value(0)).current;
  const [wasPulled, setWasPulled] = useState(false);
  const { isRefreshing, refresh } = useRefreshing(onRefresh);
  const refreshNow = useRef(refresh);
  refreshNow.current = refresh;

  useEffect(() => {
    const settle = () =>
      Animated.timing(pulled, {
        toValue: isRefreshing ? OPEN + barOver : 0,
        duration: 200,
        useNativeDriver: false,
      }).start();
    settle();
    if (!area.current) return;
    return listenToPull(area.current as unknown as HTMLElement, {
      onMove: (distance) => {
        setWasPulled(true);
        pulled.setValue(distance);
      },
      onRelease: (distance) => (distance < OPEN || isRefreshing ? settle() : refreshNow.current()),
    });
  }, [pulled, isRefreshing, barOver]);

  if (!onRefresh) return children();
  const opacity = pulled.interpolate({
    inputRange: [barOver, OPEN + barOver],
    outputRange: [0, 1],
    extrapolate: "clamp",
  });
  return (
    <View ref={area} style={styles.area}>
      {wasPulled && (
        <Animated.View
          aria-hidden={!isRefreshing}
          style={[styles.sign, { top: barOver, opacity }]}
          pointerEvents="none"
        >
          <ActivityIndicator
            animating={isRefreshing}
            hidesWhenStopped={false}
            color={AppColors.textSecondary}
            accessibilityLabel="刷新中"
          />
        </Animated.View>
      )}
      <Animated.View style={[styles.fill, { transform: [{ translateY: pulled }] }]}>{children()}</Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  area: { flex: 1, overflow: "hidden" },
  sign: { position: "absolute", left: 0, right: 0, height: OPEN, justifyContent: "center" },
  fill: { flex: 1 },
});

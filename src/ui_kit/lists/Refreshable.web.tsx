import { useEffect, useRef, useState } from "react";
import { ActivityIndicator, StyleSheet, View } from "react-native";
import { AppColors } from "../theme/AppColors";
import { listenToPull } from "./pullGesture";
import type { RefreshableProps } from "./Refreshable";
import { useRefreshing } from "./useRefreshing";

/** In pixels. The user must pull the list down this far to refresh it. The list stays there during the refresh. */
const OPEN = 52;
/** In milliseconds. How long the list takes to move back after a pull. */
const SETTLING = 200;

/**
 * Pull-to-refresh for browsers, which have none. Changes the elements' styles directly, because rendering the list
 * again for each movement would be too slow.
 */
export function Refreshable({ onRefresh, barOver = 0, children }: RefreshableProps) {
  const area = useRef<View>(null);
  const sign = useRef<View>(null);
  const list = useRef<View>(null);
  const [wasPulled, setWasPulled] = useState(false);
  const { isRefreshing, refresh } = useRefreshing(onRefresh);
  const refreshNow = useRef(refresh);
  refreshNow.current = refresh;

  useEffect(() => {
    const pull = (distance: number, duration: number) => {
      const opacity = String(Math.min(Math.max((distance - barOver) / OPEN, 0), 1));
      const transform = distance > 0 ? `translateY(${distance}px)` : "";
      changeStyle(sign.current, { opacity, transition: `opacity ${duration}ms` });
      changeStyle(list.current, { transform, transition: `transform ${duration}ms` });
    };
    const settle = () => pull(isRefreshing ? OPEN + barOver : 0, SETTLING);
    settle();
    if (!area.current) return;
    return listenToPull(area.current as unknown as HTMLElement, {
      onMove: (distance) => {
        setWasPulled(true);
        pull(distance, 0);
      },
      onRelease: (distance) => (distance < OPEN || isRefreshing ? settle() : refreshNow.current()),
    });
  }, [isRefreshing, barOver]);

  if (!onRefresh) return children();
  return (
    <View ref={area} style={styles.area}>
      {wasPulled && (
        <View ref={sign} aria-hidden={!isRefreshing} style={[styles.sign, { top: barOver }]} pointerEvents="none">
          <ActivityIndicator
            animating={isRefreshing}
            hidesWhenStopped={false}
            color={AppColors.textSecondary}
            accessibilityLabel="刷新中"
          />
        </View>
      )}
      <View ref={list} style={styles.fill}>
        {children()}
      </View>
    </View>
  );
}

function changeStyle(view: View | null, style: Partial<CSSStyleDeclaration>): void {
  if (view) Object.assign((view as unknown as HTMLElement).style, style);
}

const styles = StyleSheet.create({
  area: { flex: 1, overflow: "hidden" },
  sign: { position: "absolute", left: 0, right: 0, height: OPEN, justifyContent: "center", opacity: 0 },
  fill: { flex: 1 },
});

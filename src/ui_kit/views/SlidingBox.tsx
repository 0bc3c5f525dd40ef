import { type ReactNode, useEffect, useRef, useState } from "react";
import { Animated, type EasingFunction, View } from "react-native";
import { sized } from "../layout/sized";

/** The animation with which a section opens and closes. */
export interface Movement {
  duration: number;
  easing: EasingFunction;
}

interface SlidingBoxProps {
  isOpen: boolean;
  movement: Movement;
  /** The height that stays visible while the box is closed. With 0, a closed box doesn't render its content. */
  shutHeight?: number;
  children: ReactNode;
}

/** A box that opens and closes by moving its lower edge. */
export function SlidingBox({ isOpen, movement, shutHeight = 0, children }: SlidingBoxProps) {
  const opening = useOpening(isOpen, movement);
  const [height, setHeight] = useState(shutHeight);
  if (opening.restsAt === false && shutHeight === 0) return null;
  const slidingHeight = opening.value.interpolate({ inputRange: [0, 1], outputRange: [shutHeight, height] });
  return (
    <Animated.View style={{ overflow: "hidden", height: opening.restsAt ? undefined : slidingHeight }}>
      <View onLayout={sized((content) => setHeight(content.height))}>{children}</View>
    </Animated.View>
  );
}

/**
 * Returns an animated `value` from 0 (closed) to 1 (open). `restsAt` has the value of `isOpen` once the animation has
 * ended, and is `undefined` until then.
 */
export function useOpening(isOpen: boolean, { duration, easing }: Movement) {
  const value = useRef(new Animated.Value(isOpen ? 1 : 0)).current;
  const [lastRest, setLastRest] = useState<boolean | undefined>(isOpen);
  // biome-ignore lint/correctness/useExhaustiveDependencies: only opening and closing start the animation
  useEffect(() => {
    if (lastRest === isOpen) return;
    setLastRest(undefined);
    const running = Animated.timing(value, { toValue: isOpen ? 1 : 0, duration, easing, useNativeDriver: false });
    running.start(({ finished }) => finished && setLastRest(isOpen));
    return () => running.stop();
  }, [isOpen]);
  return { value, restsAt: lastRest === isOpen ? isOpen : undefined };
}

import { type ReactNode, useEffect, useRef, useState } from "react";
import { Animated, type EasingFunction, View } from "react-native";
import { sized } from "../layout/sized";

/** How something opens and shuts. */
export interface Movement {
  duration: number;
  easing: EasingFunction;
}

interface SlidingBoxProps {
  isOpen: boolean;
  movement: Movement;
  /** How much of the content shows while it is shut. Shut to nothing, the content doesn't exist. */
  shutHeight?: number;
  children: ReactNode;
}

/** Opens and shuts by sliding its lower edge. */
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

/** A value that runs from 0, shut, to 1, open, and where it has come to rest. */
export function useOpening(isOpen: boolean, { duration, easing }: Movement) {
  const value = useRef(new Animated.Value(isOpen ? 1 : 0)).current;
  const [lastRest, setLastRest] = useState<boolean | undefined>(isOpen);
  // biome-ignore lint/correctness/useExhaustiveDependencies: it moves when it is opened or shut
  useEffect(() => {
    if (lastRest === isOpen) return;
    setLastRest(undefined);
    const running = Animated.timing(value, { toValue: isOpen ? 1 : 0, duration, easing, useNativeDriver: false });
    running.start(({ finished }) => finished && setLastRest(isOpen));
    return () => running.stop();
  }, [isOpen]);
  return { value, restsAt: lastRest === isOpen ? isOpen : undefined };
}

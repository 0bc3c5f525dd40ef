import { Animated } from "react-native";
import { Picture } from "../pictures/Picture";
import { type Movement, useOpening } from "./SlidingBox";

interface TurningArrowProps {
  isOpen: boolean;
  movement: Movement;
  size?: number;
  color?: string;
}

/** An arrow that points down while a section is closed, and up while it is open. */
export function TurningArrow({ isOpen, movement, size = 16, color }: TurningArrowProps) {
  const { value } = useOpening(isOpen, movement);
  const rotate = value.interpolate({ inputRange: [0, 1], outputRange: ["0deg", "180deg"] });
  return (
    <Animated.View style={{ transform: [{ rotate }] }}>
      <Picture name="static/images/ic_chevron_down.png" size={size} color={color} />
    </Animated.View>
  );
}

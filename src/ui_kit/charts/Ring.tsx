import { arc, pie } from "d3-shape";
import { memo, type ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import Svg, { G, Path } from "react-native-svg";

interface RingSlice {
  value: number;
  color: string;
}

interface RingProps {
  slices: readonly RingSlice[];
  size: number;
  thickness: number;
  /** The description of the ring for screen readers. */
  label: string;
  children?: ReactNode;
}

/** Draws the parts of a whole as a ring, clockwise from the top. */
export const Ring = memo(function Ring({ slices, size, thickness, label, children }: RingProps) {
  const radius = size / 2;
  const shape = arc<{ startAngle: number; endAngle: number }>()
    .innerRadius(radius - thickness)
    .outerRadius(radius);
  const angles = pie<RingSlice>()
    .sort(null)
    .value(({ value }) => value);
  return (
    <View accessible accessibilityRole="image" accessibilityLabel={label} style={{ width: size, height: size }}>
      <Svg width={size} height={size}>
        <G transform={`translate(${radius} ${radius})`}>
          {angles([...slices]).map((slice) => (
            <Path key={slice.index} d={shape(slice) ?? ""} fill={slice.data.color} />
          ))}
        </G>
      </Svg>
      <View style={styles.middle}>{children}</View>
    </View>
  );
});

const styles = StyleSheet.create({
  middle: { ...StyleSheet.absoluteFill, alignItems: "center", justifyContent: "center" },
});

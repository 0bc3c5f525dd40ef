/*
 * Turns a plot into SVG: each line becomes a path, with a fading area below it if it has a `fill`,
 * and the dots are drawn last, on top of the lines. Points that `pathsOf` returns as `alone` get a
 * small circle that grows with the line's width.
 */
import { memo, useId, useMemo } from "react";
import Svg, { Circle, Defs, LinearGradient, Path, Stop } from "react-native-svg";
import { pathsOf } from "./linePaths";
import type { ChartLine, Plot } from "./Plot";

/** A dot on the first line, which marks an event such as a purchase. */
export interface ChartDot {
  index: number;
  color: string;
}

/** Draws the lines and their dots. They aren't drawn again when a finger moves over them. */
export const LineLayer = memo(function LineLayer({ plot, dots }: { plot: Plot; dots: readonly ChartDot[] }) {
  // Colours serve as keys, so the lines of one plot need different ones.
  return (
    <Svg width={plot.width} height={plot.height}>
      {plot.lines.map((line) => (
        <LineShape key={line.color} plot={plot} line={line} />
      ))}
      {dots.map(({ index, color }) => {
        // Follows the first line, and in a gap takes the height of a neighbouring point. Without
        // any place, no dot is drawn.
        const place = plot.placeOf(index);
        return place && <Circle key={index} cx={place.x} cy={place.y} r={2.5} fill={color} />;
      })}
    </Svg>
  );
});

function LineShape({ plot, line }: { plot: Plot; line: ChartLine }) {
  const paths = useMemo(() => pathsOf(plot, line), [plot, line]);
  // The area refers to its gradient by this id, so it must differ between all shapes on a page, or
  // one could be filled with another's colour.
  const id = useId();
  const { values, color, width, fill } = line;
  return (
    <>
      {fill !== undefined && (
        <>
          <Defs>
            <LinearGradient id={id} x1="0" y1="0" x2="0" y2="1">
              <Stop offset="0" stopColor={color} stopOpacity={fill} />
              <Stop offset="1" stopColor={color} stopOpacity={0} />
            </LinearGradient>
          </Defs>
          <Path d={paths.area} fill={`url(#${id})`} />
        </>
      )}
      <Path
        d={paths.line}
        stroke={color}
        strokeWidth={width}
        strokeLinejoin="round"
        strokeLinecap="round"
        fill="none"
      />
      {paths.alone.map((index) => (
        <Circle
          key={index}
          cx={plot.x(plot.times[index] ?? 0)}
          cy={plot.y(values[index] ?? 0)}
          r={1 + width}
          fill={color}
        />
      ))}
    </>
  );
}

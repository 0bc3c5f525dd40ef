import type { ReactNode } from "react";
import { ScrollView, type StyleProp, View, type ViewStyle } from "react-native";
import { AppColors } from "../theme/AppColors";
import type { TableFrameProps } from "./tableFrame";

/** One view scrolls in both directions, and the browser keeps the header and the first column in view. */
export function TableFrame({ ref, width, header, onScrollDown, onScrollSideways, children }: TableFrameProps) {
  return (
    <ScrollView
      ref={ref}
      scrollEventThrottle={1}
      onScroll={({ nativeEvent: { contentOffset } }) => {
        onScrollDown(contentOffset.y);
        onScrollSideways(contentOffset.x);
      }}
      style={{ overflowX: "auto" } as ViewStyle}
      contentContainerStyle={{ width }}
    >
      <View style={sticky({ top: 0, zIndex: 2 })}>{header}</View>
      {children}
    </ScrollView>
  );
}

export function FixedColumn({ style, children }: { style: StyleProp<ViewStyle>; children: ReactNode }) {
  return <View style={[style, sticky({ left: 0, zIndex: 1 })]}>{children}</View>;
}

/** Returns a style that keeps a view in place during scrolling. React Native has no types for it. */
function sticky(place: ViewStyle): ViewStyle {
  return { ...place, position: "sticky" as "absolute", backgroundColor: AppColors.white };
}

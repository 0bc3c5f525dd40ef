import type { ReactNode } from "react";
import { View, type ViewStyle } from "react-native";
import type { TableFrameProps } from "./tableFrame";

/** In a browser the list itself scrolls both ways, and the browser holds the header and the first column. */
export function TableFrame({ width, header, headerHeight, children }: TableFrameProps) {
  return children({
    ListHeaderComponent: header,
    ListHeaderComponentStyle: sticky({ top: 0, zIndex: 2 }),
    estimatedHeaderSize: headerHeight,
    contentContainerStyle: { width },
  });
}

export function FixedCell({ style, children }: { style: ViewStyle; children: ReactNode }) {
  return <View style={[style, sticky({ left: 0, zIndex: 1 })]}>{children}</View>;
}

function sticky(place: ViewStyle): ViewStyle {
  return { ...place, position: "sticky" as "absolute" };
}

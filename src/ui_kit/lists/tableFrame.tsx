import { createContext, type ReactElement, type ReactNode, useContext, useRef } from "react";
import { ActivityIndicator, Animated, StyleSheet, View, type ViewStyle } from "react-native";
import { AppColors } from "../theme/AppColors";

export interface TableFrameProps {
  /** Of all columns together. */
  width: number;
  header: ReactElement;
  headerHeight: number;
  isRefreshing?: boolean;
  /** Makes the list of rows, with what the frame adds to it. */
  children: (list: ListAdditions) => ReactNode;
}

export interface ListAdditions {
  ListHeaderComponent?: ReactElement;
  ListHeaderComponentStyle?: ViewStyle;
  estimatedHeaderSize?: number;
  contentContainerStyle?: ViewStyle;
}

const Moved = createContext(new Animated.Value(0));

/** Moves the header and the rows sideways together. */
export function TableFrame({ width, header, isRefreshing, children }: TableFrameProps) {
  const moved = useRef(new Animated.Value(0)).current;
  const followScroll = Animated.event([{ nativeEvent: { contentOffset: { x: moved } } }], { useNativeDriver: true });
  return (
    <Moved.Provider value={moved}>
      <Animated.ScrollView horizontal bounces={false} scrollEventThrottle={1} onScroll={followScroll}>
        <View style={[styles.table, { width }]}>
          {header}
          {children({})}
        </View>
      </Animated.ScrollView>
      {/* The list's own sign stands in the middle of all columns, which may be out of view. */}
      {isRefreshing && <ActivityIndicator color={AppColors.brandRed} style={styles.sign} />}
    </Moved.Provider>
  );
}

/** A cell that stays at the left edge: it moves as far as the rest is scrolled. */
export function FixedCell({ style, children }: { style: ViewStyle; children: ReactNode }) {
  const moved = useContext(Moved);
  return (
    <Animated.View style={[styles.fixed, style, { transform: [{ translateX: moved }] }]}>{children}</Animated.View>
  );
}

const styles = StyleSheet.create({
  table: { flex: 1 },
  fixed: { zIndex: 1 },
  sign: { position: "absolute", top: 60, alignSelf: "center" },
});

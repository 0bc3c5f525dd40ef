import { createContext, type ReactElement, type ReactNode, type Ref, useContext, useRef } from "react";
import {
  ActivityIndicator,
  Animated,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  type RefreshControlProps,
  ScrollView,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from "react-native";
import { AppColors } from "../theme/AppColors";

export interface TableFrameProps {
  ref: Ref<ScrollView>;
  /** Of all columns together. */
  width: number;
  header: ReactNode;
  /** Told how far the rows have been scrolled. */
  onScrollDown: (offset: number) => void;
  onScrollSideways: (offset: number) => void;
  refreshControl?: ReactElement<RefreshControlProps>;
  children: ReactNode;
}

const Moved = createContext(new Animated.Value(0));

/** Moves the header and the rows sideways together, and beneath the header the rows up and down. */
export function TableFrame(props: TableFrameProps) {
  const { ref, width, header, onScrollDown, onScrollSideways, refreshControl, children } = props;
  const moved = useRef(new Animated.Value(0)).current;
  const follow = Animated.event([{ nativeEvent: { contentOffset: { x: moved } } }], {
    useNativeDriver: true,
    listener: ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) =>
      onScrollSideways(nativeEvent.contentOffset.x),
  });
  return (
    <Moved.Provider value={moved}>
      <Animated.ScrollView horizontal scrollsToTop={false} bounces={false} scrollEventThrottle={1} onScroll={follow}>
        <View style={[styles.table, { width }]}>
          {header}
          <ScrollView
            ref={ref}
            refreshControl={refreshControl}
            scrollEventThrottle={16}
            onScroll={({ nativeEvent }) => onScrollDown(nativeEvent.contentOffset.y)}
          >
            {children}
          </ScrollView>
        </View>
      </Animated.ScrollView>
      {/* The control's own sign stands in the middle of all columns, which may be out of view. */}
      {refreshControl?.props.refreshing && <ActivityIndicator color={AppColors.brandRed} style={styles.sign} />}
    </Moved.Provider>
  );
}

/** What stays at the left edge: it moves as far as the rest is scrolled. */
export function FixedColumn({ style, children }: { style: StyleProp<ViewStyle>; children: ReactNode }) {
  const moved = useContext(Moved);
  return (
    <Animated.View style={[style, styles.fixed, { transform: [{ translateX: moved }] }]}>{children}</Animated.View>
  );
}

const styles = StyleSheet.create({
  table: { flex: 1 },
  fixed: { zIndex: 1, backgroundColor: AppColors.white },
  sign: { position: "absolute", top: 60, alignSelf: "center" },
});

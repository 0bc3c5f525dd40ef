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
  /** The width of all columns together. */
  width: number;
  header: ReactNode;
  /** Called with the distance by which the rows have been scrolled. */
  onScrollDown: (offset: number) => void;
  onScrollSideways: (offset: number) => void;
  refreshControl?: ReactElement<RefreshControlProps>;
  children: ReactNode;
}

/** The distance by which the table is scrolled sideways. */
const Moved = createContext(new Animated.Value(0));

/** Scrolls the header and the rows sideways together, and only the rows up and down. */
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
      {/* The refresh control's own spinner is in the middle of the whole table, which may be out of view. */}
      {refreshControl?.props.refreshing && <ActivityIndicator color={AppColors.brandRed} style={styles.sign} />}
    </Moved.Provider>
  );
}

/** Keeps a column at the left edge by moving it as far as the table is scrolled. */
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

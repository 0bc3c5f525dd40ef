import { StyleSheet, View } from "react-native";

/** Shows which banner is in view. */
export function BannerIndicator({ count, index }: { count: number; index: number }) {
  return (
    <View style={[styles.row, { width: count > 2 ? 80 : 40 }]}>
      {Array.from({ length: count }, (_, at) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: marks are identified by their index
        <View key={at} style={[styles.mark, at === index ? styles.active : styles.other]} />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    position: "absolute",
    bottom: 5,
    alignSelf: "center",
    flexDirection: "row",
    justifyContent: "center",
    pointerEvents: "none",
  },
  mark: { height: 4, borderRadius: 4 },
  active: { width: 10, backgroundColor: "rgba(0, 0, 0, 0.2)" },
  other: { width: 4, marginHorizontal: 3, backgroundColor: "rgba(0, 0, 0, 0.3)" },
});

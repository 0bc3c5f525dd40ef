import { View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";

/**
 * Leaves room at the bottom of the screen, where some phones have a bar of their own. `least` is the minimum height.
 */
export function ScreenFoot({ least = 0 }: { least?: number }) {
  const { bottom } = useSafeAreaInsets();
  return <View style={{ height: Math.max(bottom, least) }} />;
}

import { View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";

/** Leaves at least `least` free at the bottom of the screen, and more if the phone has a bar of its own there. */
export function ScreenFoot({ least = 0 }: { least?: number }) {
  const { bottom } = useSafeAreaInsets();
  return <View style={{ height: Math.max(bottom, least) }} />;
}

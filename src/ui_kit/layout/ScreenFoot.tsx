import { View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";

/** Ends what reaches down to the lower edge of the screen, where phones have a bar of their own. */
export function ScreenFoot({ least = 0 }: { least?: number }) {
  const { bottom } = useSafeAreaInsets();
  return <View style={{ height: Math.max(bottom, least) }} />;
}

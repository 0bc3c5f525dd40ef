import { ActivityIndicator, StyleSheet, View } from "react-native";
import { useRefreshing } from "../lists/useRefreshing";
import { AppColors } from "../theme/AppColors";
import { Label } from "./Label";
import { Touchable } from "./Touchable";

interface LoadFailureViewProps {
  message?: string;
  /** Called by the button 重新加载, which shows a spinner until the returned promise completes. */
  onRetry: () => unknown;
}

/** Shown in place of a page or a section that couldn't be loaded. */
export function LoadFailureView({ message = "数据加载失败，请稍后重试", onRetry }: LoadFailureViewProps) {
  const { isRefreshing, refresh } = useRefreshing(async () => onRetry());
  return (
    <View style={styles.fill}>
      <Label size={16} lineHeight={1.5} align="center" color={AppColors.textSecondary}>
        {message}
      </Label>
      <Touchable label="重新加载" aria-busy={isRefreshing} onPress={refresh} style={styles.button}>
        {isRefreshing ? <ActivityIndicator color={AppColors.white} /> : <Label color={AppColors.white}>重新加载</Label>}
      </Touchable>
    </View>
  );
}

const styles = StyleSheet.create({
  fill: { flexGrow: 1, alignSelf: "stretch", alignItems: "center", justifyContent: "center", gap: 15, padding: 20 },
  button: {
    minWidth: 100,
    minHeight: 45,
    padding: 10,
    alignItems: "center",
    justifyContent: "center",
    borderRadius: 10,
    backgroundColor: AppColors.brandRed,
  },
});

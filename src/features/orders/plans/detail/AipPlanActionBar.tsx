import { StyleSheet, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { Line } from "@/ui_kit/forms/Line";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";
import { Touchable } from "@/ui_kit/views/Touchable";

interface AipPlanActionBarProps {
  isPaused: boolean;
  onEnd: () => void;
  onPause: () => void;
  onResume: () => void;
  onModify: () => void;
}

/** The buttons for a plan that hasn't ended. */
export function AipPlanActionBar({ isPaused, onEnd, onPause, onResume, onModify }: AipPlanActionBarProps) {
  const { bottom } = useSafeAreaInsets();
  return (
    <View style={[styles.bar, { paddingBottom: bottom }]}>
      <Action text="终止" onPress={onEnd} />
      <Line width={1} height={15} color={AppColors.pageBackground} />
      {isPaused ? (
        <Action text="恢复" onPress={onResume} isMain />
      ) : (
        <>
          <Action text="暂停" onPress={onPause} />
          <Action text="修改" onPress={onModify} isMain />
        </>
      )}
    </View>
  );
}

function Action({ text, onPress, isMain = false }: { text: string; onPress: () => void; isMain?: boolean }) {
  return (
    <Touchable onPress={onPress} style={[styles.action, isMain && styles.main]}>
      <Label size={16} color={isMain ? AppColors.white : AppColors.textPrimary}>
        {text}
      </Label>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  bar: { flexDirection: "row", alignItems: "center", backgroundColor: AppColors.white },
  action: { flex: 1, height: 50, alignItems: "center", justifyContent: "center" },
  main: { backgroundColor: AppColors.brandRed },
});

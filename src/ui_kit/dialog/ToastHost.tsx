/*
 * Draws whatever text the shared `toast` object holds and renders again when that changes; an
 * empty text means no toast. It takes no touches, so what lies beneath stays usable.
 */
import { observer } from "mobx-react-lite";
import { StyleSheet, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { AppColors } from "../theme/AppColors";
import { Message } from "../views/Message";
import { toast } from "./toast";

/** Shows toasts at the top of the screen, where they cover neither the buttons of dialogs nor the keyboard. */
export const ToastHost = observer(function ToastHost() {
  const { top } = useSafeAreaInsets();
  // This outer view stays mounted without a toast, because screen readers announce changes inside
  // a live region that already exists, and may miss one that appears together with its text.
  return (
    <View style={[styles.place, { top: top + 6 }]} pointerEvents="none" role="status" aria-live="polite">
      {toast.text !== "" && (
        <View style={[styles.toast, toast.isWarning && styles.warning]}>
          <Message color={AppColors.white} align="center">
            {toast.text}
          </Message>
        </View>
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  place: { position: "absolute", left: 16, right: 16, alignItems: "center" },
  toast: { borderRadius: 8, paddingHorizontal: 18, paddingVertical: 11, backgroundColor: "rgba(34, 34, 34, 0.95)" },
  warning: { backgroundColor: AppColors.coral },
});

import { observer } from "mobx-react-lite";
import { StyleSheet, View } from "react-native";
import { AppColors } from "../theme/AppColors";
import { Message } from "../views/Message";
import { toast } from "./toast";

export const ToastHost = observer(function ToastHost() {
  return (
    <View style={[styles.place, toast.isWarning && styles.top]} pointerEvents="none" role="status" aria-live="polite">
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
  top: { justifyContent: "flex-start", paddingTop: 64 },
  warning: { backgroundColor: AppColors.coral },
  place: { ...StyleSheet.absoluteFill, alignItems: "center", justifyContent: "center", padding: 40 },
  toast: { borderRadius: 8, paddingHorizontal: 18, paddingVertical: 11, backgroundColor: "rgba(0, 0, 0, 0.78)" },
});

import { makeAutoObservable } from "mobx";
import { observer } from "mobx-react-lite";
import { AccessibilityInfo, StyleSheet, View } from "react-native";
import { isIos } from "@/core/host/host";
import { AppColors } from "../theme/AppColors";
import { Label } from "../views/Label";

const SHOWN_FOR = 2_000;

/** One short message at a time; a new one takes the place of the last. */
class Toast {
  text = "";
  isWarning = false;
  private timer: ReturnType<typeof setTimeout> | undefined = undefined;

  constructor() {
    makeAutoObservable<Toast, "timer">(this, { timer: false });
  }

  show(text: string, isWarning: boolean): void {
    clearTimeout(this.timer);
    this.text = text;
    this.isWarning = isWarning;
    this.timer = setTimeout(() => this.hide(), SHOWN_FOR);
    // Other systems read out by themselves what appears in a live region.
    if (isIos) AccessibilityInfo.announceForAccessibility(text);
  }

  hide(): void {
    this.text = "";
  }
}

export const toast = new Toast();

export function showToast(text: string): void {
  toast.show(text, false);
}

/** At the top edge, in a warning colour: for what keeps a form from being sent. */
export function showTopToast(text: string): void {
  toast.show(text, true);
}

export const ToastHost = observer(function ToastHost() {
  return (
    <View style={[styles.place, toast.isWarning && styles.top]} pointerEvents="none" role="status" aria-live="polite">
      {toast.text !== "" && (
        <View style={[styles.toast, toast.isWarning && styles.warning]}>
          <Label color={AppColors.white} size={14} lineHeight={1.5} align="center">
            {toast.text}
          </Label>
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

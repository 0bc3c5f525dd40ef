import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { dialogLayer } from "./DialogLayer";
import { DialogView } from "./DialogView";
import { ToastHost } from "./ToastHost";
import { toast } from "./toast";

/** Shows the dialogs and toasts above the pages. Screen readers keep to the dialog that is in view. */
export const DialogHost = observer(function DialogHost({ children: pages }: { children: ReactNode }) {
  const visible = new Set(dialogLayer.visible);
  return (
    <View style={styles.whole} onStartShouldSetResponderCapture={seeTouch}>
      <View style={styles.pages} importantForAccessibility={visible.size > 0 ? "no-hide-descendants" : "auto"}>
        {pages}
      </View>
      {dialogLayer.dialogs.map((dialog) => (
        <DialogView
          key={dialog.key}
          dialog={dialog}
          isCovered={!visible.has(dialog)}
          {...dialogLayer.placeOf(dialog)}
        />
      ))}
      <ToastHost />
    </View>
  );
});

/** And leave it to whatever it was meant for. */
function seeTouch(): boolean {
  toast.userActed();
  return false;
}

const styles = StyleSheet.create({ whole: { flex: 1 }, pages: { flex: 1 } });

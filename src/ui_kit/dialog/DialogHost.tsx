import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { unread, useReadAgain } from "../views/readerPlace";
import { dialogLayer } from "./DialogLayer";
import { DialogView } from "./DialogView";
import { ToastHost } from "./ToastHost";
import { toast } from "./toast";

/**
 * Shows the dialogs and toasts above the pages. A screen reader is led into the dialog in front, and back when it
 * closes; what lies beneath is kept from it. A dialog that is gone before it has arrived, as most loading overlays are,
 * leaves the reader where it is.
 */
export const DialogHost = observer(function DialogHost({ children: pages }: { children: ReactNode }) {
  const visible = new Set(dialogLayer.visible);
  const { read } = dialogLayer;
  useReadAgain(read !== undefined);
  return (
    <View style={styles.whole} onStartShouldSetResponderCapture={seeTouch}>
      <View style={styles.pages} {...unread(read !== undefined)}>
        {pages}
      </View>
      {dialogLayer.dialogs.map((dialog) => (
        <DialogView
          key={dialog.key}
          dialog={dialog}
          isCovered={!visible.has(dialog)}
          isRead={dialog === read}
          isUnread={read !== undefined && dialog.key < read.key}
          {...dialogLayer.placeOf(dialog)}
        />
      ))}
      <ToastHost />
    </View>
  );
});

/** Notes that the user has touched the screen, and leaves the touch to whatever it was meant for. */
function seeTouch(): boolean {
  toast.userActed();
  return false;
}

const styles = StyleSheet.create({ whole: { flex: 1 }, pages: { flex: 1 } });

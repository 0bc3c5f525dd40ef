import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { userActed } from "@/core/net/captcha";
import { unread, useReadAgain } from "../views/readerPlace";
import { dialogLayer } from "./DialogLayer";
import { DialogView } from "./DialogView";
import { ToastHost } from "./ToastHost";
import { toast } from "./toast";

/**
 * Shows dialogs and toasts above the pages. Moves the focus of screen readers into the topmost dialog, and back to the
 * page when the dialog closes. The focus skips dialogs that close before they have fully opened, like most loading
 * overlays.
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

/** Returns false, so that the touched view gets the touch. */
function seeTouch(): boolean {
  toast.userActed();
  userActed();
  return false;
}

const styles = StyleSheet.create({ whole: { flex: 1 }, pages: { flex: 1 } });

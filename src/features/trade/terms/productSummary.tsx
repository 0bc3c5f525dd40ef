/*
 * Shows a PDF in a dialog of fixed size and holds back its confirmation until the user has had
 * time to read. A flag in `ProductSummary` says that the document is readable; it is set by the
 * PDF view's `onSettled` or by a fallback timer, whichever comes first. The flag starts
 * `useCountdown`, and only at 0 seconds do the taps get a handler. Confirming then goes through
 * `dialog.closeThen`, which receives the caller's `onConfirm`.
 */
import Maximize2 from "lucide-react-native/icons/maximize-2";
import { useEffect, useState } from "react";
import { Pressable, StyleSheet, View } from "react-native";
import { DialogBuilder } from "@/ui_kit/dialog/DialogBuilder";
import { PdfView } from "@/ui_kit/documents/PdfView";
import { fittingSize } from "@/ui_kit/layout/fittingSize";
import { pushPage } from "@/ui_kit/navigation/navigation";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";
import { Touchable } from "@/ui_kit/views/Touchable";

const TITLE = "产品资料概要";
const SECONDS_TO_READ = 6;
/** In milliseconds. After this time the countdown starts even if the phone can't draw the document. */
const DRAWN_WITHIN = 10_000;

/** Shows a document that must be read. The user can confirm it once it has been in view for some seconds. */
export function showProductSummaryDialog(path: string, onConfirm: () => void): DialogBuilder {
  const dialog = new DialogBuilder();
  dialog.width = 300;
  dialog.height = 580;
  dialog.radius = 8;
  dialog.margin = { top: 30, bottom: 30 };
  dialog.barrierDismissible = false;
  return dialog.add(<ProductSummary path={path} onConfirm={() => dialog.closeThen(onConfirm)} />).show();
}

function ProductSummary({ path, onConfirm }: { path: string; onConfirm: () => void }) {
  const [isReadable, setIsReadable] = useState(false);
  useEffect(() => {
    // Runs from the first render, whatever the PDF view does. If `onSettled` never comes, the
    // button works after about 16 seconds: 10 for this timer and 6 for the countdown. If it came
    // earlier, setting `true` again changes nothing.
    const timer = setTimeout(() => setIsReadable(true), DRAWN_WITHIN);
    return () => clearTimeout(timer);
  }, []);
  const secondsLeft = useCountdown(SECONDS_TO_READ, isReadable);
  const isRead = secondsLeft === 0;
  // Both the button and the `Pressable` around the whole content use this handler. Until the
  // countdown ends it is `undefined`, so taps do nothing; afterwards a tap on a free area of the
  // dialog confirms too.
  const confirm = isRead ? onConfirm : undefined;
  return (
    <Pressable accessible={false} tabIndex={-1} onPress={confirm} style={styles.content}>
      <View style={styles.title}>
        <Label role="heading" size={fittingSize(16)} weight="500">
          {TITLE}
        </Label>
        <Touchable onPress={() => pushPage("PdfViewerPage", { title: TITLE, path })} style={styles.fullScreen}>
          <Maximize2 size={14} color={AppColors.brandRed} />
          <Label size={fittingSize(14)} color={AppColors.brandRed}>
            全屏阅读
          </Label>
        </Touchable>
      </View>
      <View style={styles.document}>
        <PdfView path={path} onSettled={() => setIsReadable(true)} />
      </View>
      <Touchable onPress={confirm} style={[styles.button, !isRead && styles.unread]}>
        <Label color={AppColors.white}>{isRead ? "我知道了" : `我知道了( ${secondsLeft}S )`}</Label>
      </Touchable>
    </Pressable>
  );
}

/** Returns the seconds left, down to 0. The countdown starts once `isRunning` is true. */
function useCountdown(seconds: number, isRunning: boolean): number {
  // `seconds` counts only on the first render. A later change of the argument doesn't restart the
  // countdown.
  const [secondsLeft, setSecondsLeft] = useState(seconds);
  useEffect(() => {
    // Stopping at 0 matters, because `isRead` compares with exactly 0 and a count of -1 would lock
    // the button again.
    if (!isRunning || secondsLeft === 0) return;
    // Each timeout takes off one second. The new value runs the effect again, which sets the next
    // timeout: 6, 5, 4 and so on to 0.
    const timer = setTimeout(() => setSecondsLeft(secondsLeft - 1), 1000);
    return () => clearTimeout(timer);
  }, [secondsLeft, isRunning]);
  return secondsLeft;
}

const styles = StyleSheet.create({
  content: { flex: 1, alignSelf: "stretch", alignItems: "center", paddingTop: 15, paddingBottom: 30, cursor: "auto" },
  title: { alignSelf: "stretch", height: 30, alignItems: "center", justifyContent: "center" },
  fullScreen: { position: "absolute", right: 14, height: 30, flexDirection: "row", alignItems: "center", gap: 2 },
  document: { flex: 1, width: 280, marginTop: 15, borderWidth: 0.5, borderColor: AppColors.textPrimary },
  button: {
    alignSelf: "stretch",
    marginTop: 30,
    marginHorizontal: 40,
    paddingVertical: 10,
    alignItems: "center",
    borderRadius: 25,
    backgroundColor: AppColors.brandRed,
  },
  unread: { backgroundColor: "rgba(239, 60, 52, 0.2)" },
});

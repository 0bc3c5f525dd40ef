import { observer } from "mobx-react-lite";
import { type ReactNode, useEffect } from "react";
import { StyleSheet, View } from "react-native";
import { userActed } from "@/core/net/captcha";
import { bottomSheet, SheetHeader } from "@/ui_kit/dialog/bottomSheet";
import { pageStack } from "@/ui_kit/navigation/PageStack";
import { CodeEntry, type CodeEntryOptions } from "./CodeEntry";
import { listenToKeyboard } from "./keypad/keyPresses";
import { PasswordBoxes } from "./keypad/PasswordBoxes";
import { TradeKeypad } from "./keypad/TradeKeypad";
import { ProcessingView } from "./ProcessingView";

type Typing = Pick<CodeEntry<unknown>, "code" | "stage" | "press">;

interface CodeSheetProps {
  title: string;
  /** The name of the code, for screen readers. */
  codeName: string;
  /** The name of the action, shown while it is submitted. Omitted if another sheet follows. */
  action?: string;
  entry: Typing;
  onClose: () => void;
  above?: ReactNode;
  below?: ReactNode;
}

/** A bottom sheet on which the user types six digits. While the digits are submitted, a spinner covers the keypad. */
export const CodeSheet = observer(function CodeSheet(props: CodeSheetProps) {
  const { title, codeName, action, entry, onClose, above, below } = props;
  useKeyboard(entry);
  const isSubmitting = action !== undefined && entry.stage !== "typing";
  return (
    <View style={styles.sheet}>
      <SheetHeader title={title} onClose={onClose} />
      <View style={styles.content}>
        <View style={styles.content} aria-hidden={isSubmitting}>
          <View style={styles.entry}>
            {above}
            <PasswordBoxes count={entry.code.length} label={codeName} />
            {below}
          </View>
          <TradeKeypad onKey={(key) => pressKey(entry, key)} />
        </View>
        {isSubmitting && <ProcessingView action={action} hasSucceeded={entry.stage === "succeeded"} />}
      </View>
    </View>
  );
});

/** Calls `userActed` itself, because a key reacts as soon as a finger touches it, perhaps before `DialogHost` does. */
function pressKey(entry: Typing, key: string): void {
  userActed(() => entry.press(key));
}

/** In a browser the user can also type on the computer's keyboard, unless another page covers the sheet. */
function useKeyboard(entry: Typing): void {
  useEffect(() => {
    const page = pageStack.top;
    return listenToKeyboard((key) => page?.isOnTop() && pressKey(entry, key));
  }, [entry]);
}

/** Shows a sheet for six digits. Completes with the result of `submit`, or with `undefined` if the user gives up. */
export function showCodeSheet<R>(
  options: Omit<CodeEntryOptions<R>, "closeSheet">,
  sheet: (entry: CodeEntry<R>, close: () => void) => ReactNode,
): Promise<R | undefined> {
  const dialog = bottomSheet();
  dialog.slideIn = true;
  dialog.barrierDismissible = false;
  const close = () => dialog.dismiss();
  const entry = new CodeEntry({ ...options, closeSheet: close });
  dialog.isWaiting = () => entry.stage === "checking";
  dialog.onClosed = () => options.life.end();
  dialog.add(sheet(entry, close)).show();
  return entry.outcome;
}

const styles = StyleSheet.create({
  sheet: { alignSelf: "stretch", flexShrink: 1 },
  content: { flexShrink: 1 },
  entry: { flexShrink: 1, paddingHorizontal: 16, paddingVertical: 20 },
});

import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { InputScrollView } from "@/ui_kit/forms/InputScrollView";
import { ConfirmBar, type ConfirmBarProps } from "./ConfirmBar";

/** The cards of a trade page, which the user can scroll, and the page's footer. */
export function TradeForm({ children, ...bar }: ConfirmBarProps & { children: ReactNode }) {
  return (
    <>
      <InputScrollView contentContainerStyle={styles.scroll}>
        <View style={styles.content}>{children}</View>
      </InputScrollView>
      <ConfirmBar {...bar} />
    </>
  );
}

const styles = StyleSheet.create({
  scroll: { flexGrow: 1 },
  content: { gap: 12, paddingVertical: 15 },
});

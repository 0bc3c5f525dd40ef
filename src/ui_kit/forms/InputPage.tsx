import { type ReactNode, useRef } from "react";
import { KeyboardAvoidingView, type LayoutChangeEvent, ScrollView, StyleSheet, View } from "react-native";
import { scaled } from "../layout/screen";
import { AppColors } from "../theme/AppColors";
import { AppBar, type AppBarProps } from "../views/AppBar";
import { Label } from "../views/Label";
import { findFocusedInput } from "./FieldInput";

export interface InputPageProps extends Pick<AppBarProps, "onBack" | "actions"> {
  heading: string;
  /** A line or more under the heading. */
  explanation?: ReactNode;
  /** The inputs and the page's button, from top to bottom. */
  children: ReactNode;
}

/**
 * The page that asks for a few things: its heading, the inputs, the button. A tap beside the inputs closes the
 * keyboard; while that is open the page scrolls, so that it hides neither the input nor the button.
 */
export function InputPage({ heading, explanation, children, ...bar }: InputPageProps) {
  const keepInView = useInputKeptInView();
  return (
    <KeyboardAvoidingView behavior="padding" style={styles.page}>
      <AppBar title="" {...bar} />
      <ScrollView
        ref={keepInView.scroller}
        onLayout={keepInView.onLayout}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={styles.content}
      >
        <View ref={keepInView.content}>
          <Label role="heading" size={scaled(24)} weight="500" color={AppColors.textTitle} lineHeight={1.4}>
            {heading}
          </Label>
          {typeof explanation === "string" ? <Explanation>{explanation}</Explanation> : explanation}
          <View style={styles.inputs}>{children}</View>
        </View>
      </ScrollView>
    </KeyboardAvoidingView>
  );
}

function Explanation({ children }: { children: string }) {
  return (
    <Label size={13} color={AppColors.textSecondary} lineHeight={1.6} style={styles.explanation}>
      {children}
    </Label>
  );
}

/** When the keyboard takes its space, scrolls on as far as the input that has the focus stays in view. */
function useInputKeptInView() {
  const scroller = useRef<ScrollView>(null);
  const content = useRef<View>(null);
  const height = useRef(0);
  const onLayout = ({ nativeEvent }: LayoutChangeEvent) => {
    const hasShrunk = nativeEvent.layout.height < height.current;
    height.current = nativeEvent.layout.height;
    if (!hasShrunk || !content.current) return;
    findFocusedInput()?.measureLayout(content.current, (_x, y) =>
      scroller.current?.scrollTo({ y: Math.max(0, y - 12), animated: true }),
    );
  };
  return { scroller, content, onLayout };
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: AppColors.white },
  content: { flexGrow: 1, paddingHorizontal: 25, paddingTop: 20, paddingBottom: 32 },
  explanation: { marginTop: 6 },
  inputs: { marginTop: 20 },
});

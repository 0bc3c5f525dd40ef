import type { ReactNode } from "react";
import { KeyboardAvoidingView, StyleSheet, View } from "react-native";
import { ScreenFoot } from "../layout/ScreenFoot";
import { scaled } from "../layout/screen";
import { AppColors } from "../theme/AppColors";
import { AppBar, type AppBarProps } from "../views/AppBar";
import { Label } from "../views/Label";
import { InputScrollView, type InputScrollViewProps } from "./InputScrollView";

interface InputPageProps extends Pick<AppBarProps, "onBack" | "actions">, Pick<InputScrollViewProps, "check"> {
  heading: string;
  /** A text or views under the heading. */
  explanation?: ReactNode;
  explanationSize?: number;
  /** The inputs and the page's button, from top to bottom. */
  children: ReactNode;
}

/** A page with a heading, a few inputs and a button. */
export function InputPage({ heading, explanation, children, check, explanationSize, ...bar }: InputPageProps) {
  return (
    <KeyboardAvoidingView behavior="padding" style={styles.page}>
      <AppBar title="" {...bar} />
      <InputScrollView check={check} contentContainerStyle={styles.content}>
        <Label role="heading" size={scaled(24)} weight="500" color={AppColors.textTitle} lineHeight={1.4}>
          {heading}
        </Label>
        {explanation && (
          <View style={styles.explanation}>
            {typeof explanation === "string" ? (
              <Explanation size={explanationSize}>{explanation}</Explanation>
            ) : (
              explanation
            )}
          </View>
        )}
        <View style={styles.inputs}>{children}</View>
        <ScreenFoot />
      </InputScrollView>
    </KeyboardAvoidingView>
  );
}

function Explanation({ size = 13, children }: { size?: number; children: string }) {
  return (
    <Label size={size} color={AppColors.textSecondary} lineHeight={1.6}>
      {children}
    </Label>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: AppColors.white },
  content: { flexGrow: 1, paddingHorizontal: 25, paddingTop: 20, paddingBottom: 32 },
  explanation: { marginTop: 6 },
  inputs: { marginTop: 20 },
});

import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import { Platform, StyleSheet, View } from "react-native";
import { AppColors } from "../theme/AppColors";
import { Label } from "../views/Label";
import { Touchable } from "../views/Touchable";
import { ClearButton, keepsFocus } from "./ClearButton";
import { FieldInput, type FieldInputProps } from "./FieldInput";
import { Line } from "./Line";

export interface TextInputRowProps
  extends Pick<
    FieldInputProps,
    "field" | "next" | "font" | "inputMode" | "autoComplete" | "passwordRules" | "onSubmitEditing" | "autoFocus"
  > {
  hint: string;
  size?: number;
  height?: number;
  clearable?: boolean;
  /** Whether there is a button that reveals the text of a secret field. */
  revealable?: boolean;
  /** Shown at the right end, such as the button that sends a code. */
  trailing?: ReactNode;
  /** Whether there is a line below the input. True by default. */
  underlined?: boolean;
}

/** An input as wide as the page. The line below is red while the input has the focus. */
export const TextInputRow = observer(function TextInputRow({
  field,
  hint,
  size = 16,
  height = 60,
  font,
  clearable = false,
  revealable = false,
  trailing,
  underlined = true,
  ...input
}: TextInputRowProps) {
  return (
    <View>
      <View style={[styles.row, { height }]}>
        <FieldInput
          field={field}
          placeholder={hint}
          aria-label={hint}
          font={font}
          style={[styles.input, { fontSize: size }]}
          {...input}
        />
        {clearable && <ClearButton field={field} />}
        {revealable && (
          <Touchable
            label={field.isObscured ? "显示密码" : "隐藏密码"}
            onPress={() => field.toggleObscured()}
            style={styles.reveal}
            {...keepsFocus}
          >
            <Label size={size - 1}>{field.isObscured ? "显示" : "隐藏"}</Label>
          </Touchable>
        )}
        {trailing}
      </View>
      {underlined && <Line height={0.5} color={field.isFocused ? AppColors.brandRed : AppColors.shadow} />}
    </View>
  );
});

/** Without these styles, browsers would place the hint, the text and the button beside them at different heights. */
const levelled = Platform.OS === "web" ? { input: { lineHeight: 40 }, reveal: { paddingBottom: 3 } } : undefined;

const styles = StyleSheet.create({
  row: { flexDirection: "row", alignItems: "flex-end" },
  input: { height: 40, ...levelled?.input },
  reveal: { height: 40, paddingLeft: 12, justifyContent: "center", ...levelled?.reveal },
});

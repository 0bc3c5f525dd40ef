import { observer } from "mobx-react-lite";
import { useEffect, useState } from "react";
import { Animated, Platform, StyleSheet, type TextInputProps, View } from "react-native";
import { AppColors } from "../theme/AppColors";
import type { NumberFont } from "../theme/fonts";
import { Label } from "../views/Label";
import { FieldInput } from "./FieldInput";
import type { InputField } from "./InputField";

interface CodeInputFieldProps extends Pick<TextInputProps, "inputMode" | "autoFocus"> {
  /** Created by `codeField`. */
  field: InputField;
  length: number;
  cellWidth: number;
  /** The colour of the line below the cell that gets the next character. */
  activeColor?: string;
  size?: number;
  font?: NumberFont;
  /** The text for screen readers. */
  label: string;
}

/** An input with a cell for each character. The user types into an invisible input that covers the cells. */
export const CodeInputField = observer(function CodeInputField({
  field,
  length,
  cellWidth,
  activeColor = AppColors.orangeRed,
  inputMode = "numeric",
  size = 28,
  font = "DIN-Regular",
  label,
  autoFocus,
}: CodeInputFieldProps) {
  const nextCell = field.isFocused ? field.text.length : undefined;
  return (
    <View style={styles.field}>
      <View style={styles.cells} aria-hidden>
        {Array.from({ length }, (_, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: cells are identified by their index
          <View key={index} style={{ width: cellWidth }}>
            <CodeInputCell
              text={field.text[index] ?? ""}
              activeColor={index === nextCell ? activeColor : undefined}
              isObscured={field.isObscured}
              size={size}
              font={font}
            />
          </View>
        ))}
      </View>
      <FieldInput
        field={field}
        inputMode={inputMode}
        autoFocus={autoFocus}
        autoComplete="off"
        caretHidden
        aria-label={label}
        style={styles.input}
      />
    </View>
  );
});

interface CodeInputCellProps {
  /** One character, or "" if the cell is empty. */
  text: string;
  activeColor?: string;
  isObscured?: boolean;
  showCursor?: boolean;
  size: number;
  font?: NumberFont;
}

export function CodeInputCell({ text, activeColor, isObscured, showCursor, size, font }: CodeInputCellProps) {
  const isStar = isObscured && text !== "";
  return (
    <View style={[styles.cell, { borderBottomColor: activeColor ?? AppColors.divider }]}>
      <Label
        size={size}
        weight="500"
        font={font}
        color={AppColors.textTitle}
        lineHeight={1.5}
        // Moves the star down, because fonts place it at the top of the line.
        style={isStar && { top: size / 5 }}
      >
        {isStar ? "*" : text}
      </Label>
      {showCursor && <BlinkingCursor />}
    </View>
  );
}

function BlinkingCursor() {
  const [opacity] = useState(() => new Animated.Value(0));
  useEffect(() => {
    const turn = (toValue: number) =>
      Animated.timing(opacity, { toValue, duration: 500, useNativeDriver: Platform.OS !== "web" });
    const blinking = Animated.loop(Animated.sequence([turn(1), turn(0)]));
    blinking.start();
    return () => blinking.stop();
  }, [opacity]);
  return <Animated.View style={[styles.cursor, { opacity }]} />;
}

const HEIGHT = 56;

const styles = StyleSheet.create({
  field: { height: HEIGHT },
  cells: { ...StyleSheet.absoluteFill, flexDirection: "row", alignItems: "center", justifyContent: "space-between" },
  cell: { height: 48, alignItems: "center", justifyContent: "center", borderBottomWidth: 2 },
  cursor: { position: "absolute", top: 10, bottom: 10, width: 2, backgroundColor: AppColors.brandRed },
  // The text is tiny, so that every tap puts the caret at its end. iOS ignores taps on views with an opacity of 0.
  input: { ...StyleSheet.absoluteFill, opacity: 0.02, fontSize: 1, lineHeight: HEIGHT },
});

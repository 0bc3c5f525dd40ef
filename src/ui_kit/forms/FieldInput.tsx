import { observer } from "mobx-react-lite";
import { type RefObject, useEffect, useRef } from "react";
import { Platform, StyleSheet, TextInput, type TextInputProps } from "react-native";
import { userActed } from "@/core/net/captcha";
import { AppColors } from "../theme/AppColors";
import type { NumberFont } from "../theme/fonts";
import type { InputField } from "./InputField";

export interface FieldInputProps extends Omit<TextInputProps, "value" | "maxLength" | "secureTextEntry"> {
  field: InputField;
  /** The field that gets the focus when the user presses the keyboard's return key. */
  next?: InputField;
  font?: NumberFont;
}

let focusedInput: TextInput | null = null;

export function findFocusedInput(): TextInput | null {
  return focusedInput;
}

/** A text input without a frame or a label, connected to its `InputField`. */
export const FieldInput = observer(function FieldInput({ field, next, font, style, ...others }: FieldInputProps) {
  const input = useRef<TextInput>(null);
  const { onSubmitEditing } = others;
  useEffect(() => {
    field.connect(input.current);
    // If `field` changes while the input has the focus, no `onFocus` event follows.
    if (input.current?.isFocused()) field.focusChanged(true);
    return () => {
      field.connect(null);
      field.focusChanged(false);
    };
  }, [field]);
  useCompositionEnd(input, field);

  return (
    <TextInput
      ref={input}
      value={field.typed}
      onChange={({ nativeEvent }) => {
        const { text, isComposing } = nativeEvent as { text: string; isComposing?: boolean };
        keepCaret(input, text, field.edit(text, isComposing));
      }}
      onFocus={() => {
        focusedInput = input.current;
        field.focusChanged(true);
      }}
      onBlur={() => {
        if (focusedInput === input.current) focusedInput = null;
        field.focusChanged(false);
      }}
      secureTextEntry={field.isObscured}
      allowFontScaling={false}
      autoCorrect={false}
      autoCapitalize="none"
      selectionColor={SELECTION}
      selectionHandleColor={AppColors.brandRed}
      cursorColor={AppColors.brandRed}
      placeholderTextColor={AppColors.textHint}
      style={[styles.input, font && { fontFamily: withSystemFont(font) }, others.multiline && growsInBrowser, style]}
      {...others}
      onSubmitEditing={onSubmitEditing && ((event) => field.settle() && userActed(() => onSubmitEditing(event)))}
      {...(next && {
        returnKeyType: hasReturnKey(others.inputMode) ? "next" : undefined,
        submitBehavior: "submit",
        onSubmitEditing: () => next.focus(),
      })}
    />
  );
});

/** The colour behind selected text. It must be translucent on Android. Other systems do this by themselves. */
const SELECTION = Platform.OS === "android" ? `${AppColors.brandRed}40` : AppColors.brandRed;

/** An iPhone's keyboards for numbers have no return key. Requesting one would add a bar with an English button. */
const hasReturnKey = (mode: TextInputProps["inputMode"]) =>
  Platform.OS !== "ios" || (mode !== "numeric" && mode !== "decimal");

/** Adds the system's font for characters that the number font lacks. Phones do this by themselves. */
const withSystemFont = (font: NumberFont) => (Platform.OS === "web" ? `${font}, system-ui, sans-serif` : font);

const inBrowser = (input: RefObject<TextInput | null>) =>
  Platform.OS === "web" ? (input.current as unknown as HTMLInputElement | null) : null;

/** Keeps the caret in its place when a filter has changed the text. A browser would move it to the end. */
function keepCaret(input: RefObject<TextInput | null>, typed: string, kept: string): void {
  const element = inBrowser(input);
  const caret = element?.selectionStart ?? null;
  if (!element || caret === null || kept === typed) return;
  const place = Math.max(0, kept.length - (typed.length - caret));
  queueMicrotask(() => element.setSelectionRange(place, place));
}

/** Checks the text when the user has finished composing characters, which browsers don't report as a change. */
function useCompositionEnd(input: RefObject<TextInput | null>, field: InputField): void {
  useEffect(() => {
    const element = inBrowser(input);
    if (!element) return;
    const settle = () => keepCaret(input, element.value, field.edit(element.value, false));
    element.addEventListener("compositionend", settle);
    return () => element.removeEventListener("compositionend", settle);
  }, [input, field]);
}

/** Makes an input of several lines grow with its text, as on phones. */
const growsInBrowser = Platform.OS === "web" ? ({ fieldSizing: "content" } as object) : undefined;

const styles = StyleSheet.create({
  input: {
    flex: 1,
    minWidth: 0,
    padding: 0,
    color: AppColors.textTitle,
    ...(Platform.OS === "web" && { outlineStyle: "none" as "solid", caretColor: AppColors.brandRed }),
  },
});

import { type StyleProp, StyleSheet, type ViewStyle } from "react-native";
import { AppColors } from "../theme/AppColors";
import { Label } from "../views/Label";
import { Touchable } from "../views/Touchable";

interface PlainTextButtonProps {
  text: string;
  color: string;
  onPress: () => void;
  /** The background, the border and the corners. */
  style?: StyleProp<ViewStyle>;
}

/** A flat button as wide as its parent. */
export function PlainTextButton({ text, color, onPress, style }: PlainTextButtonProps) {
  return (
    <Touchable onPress={onPress} style={[styles.button, style]}>
      <Label size={15} color={color}>
        {text}
      </Label>
    </Touchable>
  );
}

interface TappableTextProps {
  text: string;
  color?: string;
  onPress?: () => void;
}

/** A text that the user can tap, such as an option beside a check mark. It fills the rest of its row. */
export function TappableText({ text, color = AppColors.textPrimary, onPress }: TappableTextProps) {
  return (
    <Touchable onPress={onPress} disabled={!onPress} style={styles.text}>
      <Label size={16} color={color}>
        {text}
      </Label>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  button: { minHeight: 44, alignItems: "center", justifyContent: "center" },
  text: { flex: 1, paddingVertical: 10 },
});

import { type StyleProp, StyleSheet, type ViewStyle } from "react-native";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";
import { Touchable } from "@/ui_kit/views/Touchable";

interface MoreLinkProps {
  text: string;
  onPress: () => void;
  style?: StyleProp<ViewStyle>;
}

/** The link to a whole list, below a section that shows the first entries. */
export function MoreLink({ text, onPress, style }: MoreLinkProps) {
  return (
    <Touchable accessibilityRole="link" onPress={onPress} style={[styles.link, style]}>
      <Label color={AppColors.textBody}>{text}</Label>
    </Touchable>
  );
}

const styles = StyleSheet.create({ link: { height: 50, alignItems: "center", justifyContent: "center" } });

import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { Picture } from "@/ui_kit/pictures/Picture";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";
import { Touchable } from "@/ui_kit/views/Touchable";
import { FootBar } from "../common/FootBar";

interface SplitBarProps {
  /** The content at the left. */
  children: ReactNode;
  /** The text of the button. */
  text: string;
  onPress: () => void;
}

/** A footer with some content at the left and a button at the right. */
export function SplitBar({ children, text, onPress }: SplitBarProps) {
  return (
    <FootBar>
      <View style={styles.pill}>
        {children}
        <Picture name="static/images/bottom_button_spllit.png" size={{ width: 16, height: 40 }} />
        <Touchable onPress={onPress} style={styles.button}>
          <Label weight="500" color={AppColors.white}>
            {text}
          </Label>
        </Touchable>
      </View>
    </FootBar>
  );
}

const styles = StyleSheet.create({
  pill: { height: 40, flexDirection: "row", borderRadius: 20, overflow: "hidden", backgroundColor: "#FDECEB" },
  button: { flex: 1, alignItems: "center", justifyContent: "center", backgroundColor: AppColors.brandRed },
});

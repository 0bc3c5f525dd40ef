import { type ReactNode, useState } from "react";
import { Keyboard, StyleSheet, type TextStyle, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { sized } from "../layout/sized";
import { goBack } from "../navigation/navigation";
import { Picture } from "../pictures/Picture";
import { AppColors } from "../theme/AppColors";
import { Label } from "./Label";
import { Touchable } from "./Touchable";

export const APP_BAR_HEIGHT = 44;

/** The least space on each side of the title. */
const TITLE_MARGIN = 56;

export interface AppBarProps {
  title: string;
  titleStyle?: TextStyle;
  titleColor?: string;
  backIconColor?: string;
  backgroundColor?: string;
  backText?: string;
  /** Called when the user taps the back arrow. By default, the arrow does the same as the back key. */
  onBack?: () => void;
  actions?: ReactNode;
}

/** The bar at the top of a page, with a back arrow, the title in the middle, and actions at the right. */
export function AppBar({
  title,
  titleStyle,
  titleColor = AppColors.textTitle,
  backIconColor = AppColors.textTitle,
  backgroundColor = AppColors.white,
  backText,
  onBack = goBack,
  actions,
}: AppBarProps) {
  const { top } = useSafeAreaInsets();
  const [titleMargin, setTitleMargin] = useState(TITLE_MARGIN);
  return (
    <View style={{ backgroundColor, paddingTop: top }}>
      <View style={styles.bar}>
        <View style={[styles.title, { paddingHorizontal: titleMargin }]} pointerEvents="none">
          {title !== "" && (
            <Label role="heading" size={16} weight="500" color={titleColor} numberOfLines={1} style={titleStyle}>
              {title}
            </Label>
          )}
        </View>
        <BackArrow color={backIconColor} text={backText} onPress={onBack} />
        <View style={styles.actions} onLayout={sized(({ width }) => setTitleMargin(Math.max(TITLE_MARGIN, width + 4)))}>
          {actions}
        </View>
      </View>
    </View>
  );
}

/** A back arrow for pages without an `AppBar`. It also closes the keyboard. */
export function BackButton({ color = AppColors.textPrimary }: { color?: string }) {
  const leave = () => {
    Keyboard.dismiss();
    goBack();
  };
  return <BackArrow color={color} onPress={leave} />;
}

function BackArrow({ color, text, onPress }: { color: string; text?: string; onPress: () => void }) {
  return (
    <Touchable label="返回" onPress={onPress} style={styles.back}>
      <Picture name="static/images/ic_user_back_left.png" size={24} color={color} />
      {text && (
        <Label size={16} color={color}>
          {text}
        </Label>
      )}
    </Touchable>
  );
}

const styles = StyleSheet.create({
  bar: { height: APP_BAR_HEIGHT, flexDirection: "row", alignItems: "center", justifyContent: "space-between" },
  title: { ...StyleSheet.absoluteFill, alignItems: "center", justifyContent: "center" },
  back: { minWidth: 44, height: 44, paddingLeft: 12, flexDirection: "row", alignItems: "center" },
  actions: { flexDirection: "row", alignItems: "center", paddingRight: 12 },
});

import { StyleSheet, View } from "react-native";
import { Label } from "../views/Label";
import { Picture, type PictureProps } from "./Picture";

interface WrittenPictureProps extends PictureProps {
  text: string;
  /** Whether screen readers read the text when it changes. */
  isLive?: boolean;
}

/** A picture with words in it. A transparent text lies over it, because screen readers can't read the picture. */
export function WrittenPicture({ text, isLive, ...picture }: WrittenPictureProps) {
  return (
    <View style={picture.behind && StyleSheet.absoluteFill}>
      <Picture {...picture} />
      <Label color="transparent" aria-live={isLive ? "polite" : undefined} style={styles.text}>
        {text}
      </Label>
    </View>
  );
}

const styles = StyleSheet.create({ text: { ...StyleSheet.absoluteFill, userSelect: "none", pointerEvents: "none" } });

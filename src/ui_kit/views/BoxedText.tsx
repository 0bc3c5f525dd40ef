import { type StyleProp, View, type ViewStyle } from "react-native";
import { Label, type LabelProps } from "./Label";

/** A text in a box, such as a tag. `box` is the style of the box. */
export function BoxedText({ box, ...label }: LabelProps & { box?: StyleProp<ViewStyle> }) {
  return (
    <View style={box}>
      <Label {...label} />
    </View>
  );
}

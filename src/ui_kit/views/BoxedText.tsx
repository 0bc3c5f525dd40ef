import { type StyleProp, View, type ViewStyle } from "react-native";
import { Label, type LabelProps } from "./Label";

/** A text inside a box, which has no size, space or colour unless `box` gives them. */
export function BoxedText({ box, ...label }: LabelProps & { box?: StyleProp<ViewStyle> }) {
  return (
    <View style={box}>
      <Label {...label} />
    </View>
  );
}

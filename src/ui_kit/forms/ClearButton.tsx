import { observer } from "mobx-react-lite";
import { Platform, type ViewStyle } from "react-native";
import { Picture } from "../pictures/Picture";
import { Touchable } from "../views/Touchable";
import type { InputField } from "./InputField";

/** Properties of a button beside an input. They keep a browser from moving the focus to the button. */
export const keepsFocus =
  Platform.OS === "web" ? { onMouseDown: (event: { preventDefault(): void }) => event.preventDefault() } : {};

interface ClearButtonProps {
  field: InputField;
  /** Called in place of `field.clear`. */
  onPress?: () => void;
}

/** A button that empties the field. Hidden while the field is empty. */
export const ClearButton = observer(function ClearButton({ field, onPress = () => field.clear() }: ClearButtonProps) {
  if (field.text === "") return null;
  return (
    <Touchable label="清空" onPress={onPress} hitSlop={10} style={button} {...keepsFocus}>
      <Picture name="static/images/ic_delete_fill_gray.png" size={18} />
    </Touchable>
  );
});

const button: ViewStyle = { width: 26, height: 40, alignItems: "flex-end", justifyContent: "center" };

import { observer } from "mobx-react-lite";
import { Platform, type ViewStyle } from "react-native";
import { Picture } from "../pictures/Picture";
import { Touchable } from "../views/Touchable";
import type { InputField } from "./InputField";

/** For buttons beside an input: in a browser too the keyboard stays when they are pressed. */
export const keepsFocus =
  Platform.OS === "web" ? { onMouseDown: (event: { preventDefault(): void }) => event.preventDefault() } : {};

interface ClearButtonProps {
  field: InputField;
  /** In place of what deleting the text would bring about. */
  onPress?: () => void;
}

/** Empties the field. It shows while there is something to clear. */
export const ClearButton = observer(function ClearButton({ field, onPress = () => field.clear() }: ClearButtonProps) {
  if (field.text === "") return null;
  return (
    <Touchable label="清空" onPress={onPress} hitSlop={10} style={button} {...keepsFocus}>
      <Picture name="static/images/ic_delete_fill_gray.png" size={18} />
    </Touchable>
  );
});

const button: ViewStyle = { width: 26, height: 40, alignItems: "flex-end", justifyContent: "center" };

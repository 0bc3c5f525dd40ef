import type { ReactNode } from "react";
import { ActivityIndicator, Keyboard, type TextStyle, View, type ViewStyle } from "react-native";
import { scaled } from "../layout/screen";
import { AppColors } from "../theme/AppColors";
import { Label } from "../views/Label";
import { Message } from "../views/Message";
import { Touchable } from "../views/Touchable";
import { DialogContent, type Insets, padding } from "./DialogContent";
import { dialogLayer } from "./DialogLayer";

interface TitleStyle {
  color?: string;
  size?: number;
  weight?: TextStyle["fontWeight"];
  padding: Insets;
  align?: TextStyle["textAlign"];
}

interface DialogButton {
  text: string;
  onPress?: () => void;
  color?: string;
  size?: number;
  weight?: TextStyle["fontWeight"];
}

/**
 * Builds a dialog, a sheet, a drop-down list or an overlay. Set its fields, add the parts from top to bottom, then call
 * `show`.
 */
export class DialogBuilder extends DialogContent {
  get isShowing(): boolean {
    return dialogLayer.isShowing(this);
  }

  add(view: ReactNode): this {
    this.children.push(view);
    return this;
  }

  addTitle(text: string | undefined, style: TitleStyle): this {
    return this.add(<Title text={text} {...style} />);
  }

  addDivider(): this {
    return this.add(<View style={{ alignSelf: "stretch", height: 0.5, backgroundColor: "#E0E0E0" }} />);
  }

  /** Adds two buttons side by side. They don't close the dialog by themselves. */
  addDoubleButton(left: DialogButton, right: DialogButton): this {
    return this.add(
      <View style={doubleButtonRow}>
        <HalfButton {...left} />
        <View style={{ width: 0.5, alignSelf: "stretch", backgroundColor: "#E0E0E0" }} />
        <HalfButton {...right} />
      </View>,
    );
  }

  addProgress(color: string, space: Insets = {}): this {
    return this.add(
      <View style={padding(space)}>
        <ActivityIndicator size="large" color={color} accessibilityLabel="加载中" />
      </View>,
    );
  }

  /**
   * Opens the dialog. `earlier` is a dialog with the same look. If it is still fading out, this dialog takes its place
   * without blinking.
   */
  show(earlier?: DialogBuilder): this {
    // The keyboard stays open for the loading overlay, so that the user can go on typing afterwards. It also stays open
    // for drop-down lists, because closing it would move the row that they belong to.
    if (this.belongsToPage && this.barrierColor !== "transparent") Keyboard.dismiss();
    dialogLayer.present(this, earlier);
    return this;
  }

  dismiss(): void {
    dialogLayer.remove(this);
  }

  /** Closes the dialog, then calls `act`. Does nothing if the dialog is already closing. */
  closeThen(act: () => void): void {
    if (!this.isShowing) return;
    this.dismiss();
    act();
  }
}

function Title({ text = "", padding: space, size = scaled(16), ...look }: TitleStyle & { text?: string }) {
  return (
    <View style={[{ alignSelf: "stretch" }, padding(space)]}>
      <Message size={size} {...look}>
        {text}
      </Message>
    </View>
  );
}

function HalfButton({ text, onPress, color = AppColors.textPrimary, size = scaled(16), weight }: DialogButton) {
  return (
    <Touchable onPress={onPress} style={halfButton}>
      <Label color={color} size={size} weight={weight}>
        {text}
      </Label>
    </Touchable>
  );
}

const doubleButtonRow: ViewStyle = { alignSelf: "stretch", flexDirection: "row", height: 45 };
const halfButton: ViewStyle = { flex: 1, alignItems: "center", justifyContent: "center" };

import type { ReactNode } from "react";
import { ActivityIndicator, Keyboard, type TextStyle, View, type ViewStyle } from "react-native";
import { scaled } from "../layout/screen";
import { AppColors } from "../theme/AppColors";
import { Label } from "../views/Label";
import { Message } from "../views/Message";
import { Touchable } from "../views/Touchable";
import { dialogLayer } from "./DialogLayer";
import type { Gravity } from "./Gravity";

export interface Insets {
  left?: number;
  top?: number;
  right?: number;
  bottom?: number;
}

export function padding({ left = 0, top = 0, right = 0, bottom = 0 }: Insets): ViewStyle {
  return { paddingLeft: left, paddingTop: top, paddingRight: right, paddingBottom: bottom };
}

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
 * The one description from which the app's dialogs, sheets, drop-down lists and overlays are made: set its
 * fields, add the parts from top to bottom, then `show` it. Whoever holds the builder can `dismiss` it.
 */
export class DialogBuilder {
  children: ReactNode[] = [];
  /** Without one the box fits its content; "fill" takes all that the margin leaves. */
  width?: number | "fill";
  height?: number;
  transitionDuration = 250;
  gravity: Gravity = "center";
  slideIn = false;
  /** Comes into view with the barrier: what is soon gone again hardly shows. */
  fadeIn = false;
  barrierColor = "rgba(0, 0, 0, 0.3)";
  barrierDismissible = true;
  /** Whether the system's back key closes the dialog. Where it doesn't, the key does nothing. */
  backDismissible = true;
  /** Covered and uncovered with the page that it was shown on. */
  belongsToPage = true;
  /** Alerts share one place: of several, the last is seen and the others wait behind it. */
  isAlert = false;
  margin: Insets = {};
  decoration?: ViewStyle;
  backgroundColor: string = AppColors.white;
  radius = 0;
  /** Called once for each `show`, whichever way the dialog closed. */
  onClosed?: () => void;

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

  /** Two buttons, each with half of the width. They don't close the dialog by themselves. */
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

  /** `earlier` looks the same: if that is still on its way out, with nothing above it, this one goes on from there. */
  show(earlier?: DialogBuilder): this {
    // After the loading overlay the user goes on typing, and beneath a list that belongs to a row the row must stay.
    if (this.belongsToPage && this.barrierColor !== "transparent") Keyboard.dismiss();
    dialogLayer.present(this, earlier);
    return this;
  }

  /** Takes away this dialog and nothing else. */
  dismiss(): void {
    dialogLayer.remove(this);
  }

  /** For a button that closes the dialog and acts. A second tap, while the dialog is on its way out, does nothing. */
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

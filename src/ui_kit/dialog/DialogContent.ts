import type { ReactNode } from "react";
import type { ViewStyle } from "react-native";
import { AppColors } from "../theme/AppColors";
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

/** The parts of a dialog, its look and its behaviour. `DialogBuilder` sets them, and `DialogView` renders them. */
export class DialogContent {
  children: ReactNode[] = [];
  /** `undefined` fits the dialog to its content. "fill" takes the whole width between the margins. */
  width?: number | "fill";
  height?: number;
  transitionDuration = 250;
  gravity: Gravity = "center";
  slideIn = false;
  /** Whether the dialog fades in. If it closes soon, as after a fast request, the user then hardly sees it. */
  fadeIn = false;
  /** The colour of the layer between the page and the dialog. */
  barrierColor = "rgba(0, 0, 0, 0.3)";
  barrierDismissible = true;
  /** Whether the back key closes the dialog. Otherwise the key does nothing. */
  backDismissible = true;
  /** Whether pages that open later cover the dialog. Otherwise it stays above all pages. */
  belongsToPage = true;
  /** Whether the dialog is an alert. Of several open alerts, only the last one is visible. */
  isAlert = false;
  /** Whether the user can only wait. A captcha then hides the dialog, so that the user can act if they close the captcha. */
  isWaiting: () => boolean = () => false;
  margin: Insets = {};
  decoration?: ViewStyle;
  backgroundColor: string = AppColors.white;
  radius = 0;
  /** Called whenever the dialog closes, whether by a button, the back key or the app. */
  onClosed?: () => void;
}

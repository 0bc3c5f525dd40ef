import type { ReactNode } from "react";
import { View, type ViewStyle } from "react-native";
import { ApiError, expiredMessage, ReplyCode, saysExpired } from "@/core/net/envelope";
import { isNotEmptyString } from "@/core/text";
import { scaled } from "../layout/screen";
import { closeDownTo, pushPage } from "../navigation/navigation";
import { AppColors } from "../theme/AppColors";
import { Label } from "../views/Label";
import { Message } from "../views/Message";
import { Touchable } from "../views/Touchable";
import { DialogBuilder } from "./DialogBuilder";
import { dialogLayer } from "./DialogLayer";
import type { Gravity } from "./Gravity";
import { ScrollingPart } from "./ScrollingPart";
import { showToast, showTopToast, toast } from "./toast";

interface Buttons {
  /** The text of the left button, or of the only one. */
  leftText?: string;
  /** The text of the right button. Needs a `leftText`. */
  rightText?: string;
  onLeft?: () => void;
  onRight?: () => void;
  /** The text's colour if there is only one button. */
  singleColor?: string;
  /** Whether a tap on a button closes the dialog, before `onLeft` or `onRight` is called. True by default. */
  dismissOnTap?: boolean;
}

export interface AlertOptions extends Buttons {
  title?: string;
  extraLines?: string[];
  rightColor?: string;
  width?: number;
  gravity?: Gravity;
  barrierDismissible?: boolean;
  backDismissible?: boolean;
  leftInset?: number;
  rightInset?: number;
  topInset?: number;
  topOffset?: number;
}

/** Shows a small dialog with a message and up to two buttons. */
export function showAlertDialog(message: string, options: AlertOptions = {}): DialogBuilder {
  const { title, extraLines = [], dismissOnTap = true, leftInset = 25, rightInset = 25, topInset = 25 } = options;
  const dialog = frame(options);
  dialog.gravity = options.gravity ?? "center";
  if (options.topOffset !== undefined) dialog.margin = { ...EDGES, top: options.topOffset };
  dialog.barrierDismissible = options.barrierDismissible ?? false;
  if (title !== undefined) {
    dialog.addTitle(title, { weight: "700", align: "center", padding: { left: 16, top: 20, right: 16 } });
  }
  const hasMessage = isNotEmptyString(message);
  if (hasMessage || extraLines.length > 0) {
    // Scrolls, so that the user can read the whole message on a small screen.
    dialog.add(
      <ScrollingPart space={{ left: leftInset, top: hasMessage ? topInset : 0, right: rightInset, bottom: 25 }}>
        {hasMessage && (
          <Message size={14} align="center">
            {message}
          </Message>
        )}
        {extraLines.map((line, index) => (
          <View key={line} style={{ paddingTop: 5, paddingBottom: index < extraLines.length - 1 ? 5 : 0 }}>
            <Message size={line.length > 12 ? 14 : 15} align="center">
              {line}
            </Message>
          </View>
        ))}
      </ScrollingPart>,
    );
  }
  addButtons(dialog, options, { dismissOnTap, rightColor: options.rightColor, weight: "700" });
  return dialog.show();
}

/** Shows a message with the button 我知道了, which only closes the dialog. */
export function showNotice(message: string): void {
  showAlertDialog(message, { leftText: "我知道了" });
}

interface ContentOptions extends Buttons {
  title?: string;
  width?: number;
  backDismissible?: boolean;
}

/** Like `showAlertDialog`, with any view in place of the message. */
export function showContentDialog(content: ReactNode, options: ContentOptions = {}): DialogBuilder {
  const dialog = frame(options);
  dialog.barrierDismissible = false;
  if (options.title !== undefined) {
    dialog.addTitle(options.title, { weight: "700", align: "center", padding: { top: 16 } });
  }
  dialog.add(<ScrollingPart space={{ left: 20, top: 25, right: 20, bottom: 25 }}>{content}</ScrollingPart>);
  addButtons(dialog, options, { dismissOnTap: options.dismissOnTap ?? true, weight: "400" });
  return dialog.show();
}

/** Shows a failure in an alert or a toast, depending on the back-end's `code` and `level`. */
export function showErrorPrompt(
  message: string,
  code: string | undefined,
  { level = 0 }: { level?: number } = {},
): void {
  if (isNotEmptyString(code) && (/e/i.test(code) || level >= 0)) {
    // The alert replaces a toast with the same message.
    if (toast.text === message) toast.hide();
    showAlertDialog(message, { leftText: "我知道了", singleColor: AppColors.brandRed });
  } else {
    showToast(message);
  }
}

let loginOffer: DialogBuilder | undefined;

/** Opens the dialog that offers a new login, unless it is already on top. A covered one is closed first. */
export function offerNewLogin(message: string): void {
  const { front } = dialogLayer;
  if (front && front.builder === loginOffer) return;
  closeLoginOffer();
  loginOffer = showAlertDialog(message, {
    leftText: "暂不登录",
    rightText: "重新登录",
    onRight: () => closeDownTo("UserPasswordLogonPage") || pushPage("UserPasswordLogonPage"),
  });
}

/** Closes the dialog of `offerNewLogin`. Called when the user logs in, and when a web page opens the login page. */
export function closeLoginOffer(): void {
  loginOffer?.dismiss();
}

/**
 * Calls `say` to show a failure, unless the user has closed a captcha or has already been told that the login has expired. If
 * the request needs a login, offers a new login instead.
 */
export function tellFailure(error: unknown, say: () => void): void {
  const { code = "", message = "", needsLogin } = error instanceof ApiError ? error : {};
  if (needsLogin) offerNewLogin(expiredMessage(code, message));
  else if (code !== ReplyCode.captchaNeeded && !saysExpired(code)) say();
}

/** Tells the user that a request has failed. `message` is shown only if the error has no text of its own. */
export function showFailure(error: unknown, message = "网络连接失败，请稍后重试"): void {
  tellFailure(error, () => {
    if (error instanceof ApiError) showErrorPrompt(error.message || message, error.code, { level: error.level });
    else showToast(message);
  });
}

/** Like `showFailure`, but always in a toast. */
export function toastFailure(error: unknown, message = "网络连接失败，请稍后重试"): void {
  tellFailure(error, () => showToast((error instanceof ApiError && error.message) || message));
}

/** Like `toastFailure`, but says 请求网络失败 if the error has no text of its own. */
export function toastRequestFailure(error: unknown): void {
  toastFailure(error, "请求网络失败，请稍后重试");
}

/** Like `toastFailure`, but in a warning colour, for a failure that keeps the user from sending a form. */
export function warnOfFailure(error: unknown, message = "请求网络失败，请稍后重试"): void {
  tellFailure(error, () => showTopToast((error instanceof ApiError && error.message) || message));
}

/** A button as wide as the dialog. */
function WholeButton({ text, onPress, color }: { text: string; onPress: () => void; color?: string }) {
  return (
    <Touchable onPress={onPress} style={singleButton}>
      <Label size={scaled(16)} color={color}>
        {text}
      </Label>
    </Touchable>
  );
}

const singleButton: ViewStyle = { alignSelf: "stretch", height: 50, alignItems: "center", justifyContent: "center" };

/** The least distance between an alert and the edges of the screen. */
const EDGES = { left: 10, top: 50, right: 10, bottom: 50 };

function frame({ width = 270, backDismissible = true }: { width?: number; backDismissible?: boolean }): DialogBuilder {
  const dialog = new DialogBuilder();
  dialog.width = width;
  dialog.radius = 6;
  dialog.margin = EDGES;
  dialog.isAlert = true;
  dialog.backDismissible = backDismissible;
  return dialog;
}

function addButtons(
  dialog: DialogBuilder,
  { leftText, rightText, onLeft, onRight, singleColor }: Buttons,
  look: { dismissOnTap: boolean; rightColor?: string; weight: "400" | "700" },
): void {
  dialog.addDivider();
  const press = (callback?: () => void) => () => {
    if (look.dismissOnTap) dialog.closeThen(() => callback?.());
    else if (dialog.isShowing) callback?.();
  };
  if (leftText === undefined) return;
  if (rightText === undefined) {
    dialog.add(<WholeButton text={leftText} onPress={press(onLeft)} color={singleColor} />);
    return;
  }
  const { weight, rightColor = AppColors.brandRed } = look;
  dialog.addDoubleButton(
    { text: leftText, onPress: press(onLeft), weight },
    { text: rightText, onPress: press(onRight), weight, color: rightColor },
  );
}

import { isNotEmptyString } from "@/core/text";
import { showToast } from "../dialog/toast";

const MAINLAND_MOBILE = /^1[3-9]\d{9}$/;

/** Checks numbers that the user has typed, and hides parts of personal ones. */
export const InputRules = {
  isMainlandMobile(text: string): boolean {
    return MAINLAND_MOBILE.test(text);
  },

  /** Like `isMainlandMobile`, but shows a message if the number is wrong. */
  checkMobile(text: string): boolean {
    const isValid = InputRules.isMainlandMobile(text);
    if (!isValid) showToast("请输入正确的手机号码");
    return isValid;
  },

  /**
   * Removes blanks before Latin letters and digits, and the first blank after them, but none between Chinese
   * characters.
   */
  stripWhitespace(text: string): string {
    return text.replace(/\s+\b|\b\s/g, "");
  },

  /** Like `stripWhitespace`, but also removes all blanks at both ends. */
  withoutBlanks(text: string): string {
    return InputRules.stripWhitespace(text).trim();
  },

  /** Hides the middle of a number: "138****5678". A text with less than seven characters is hidden completely. */
  maskMiddle(text: string | undefined, stars = "****"): string {
    if (!isNotEmptyString(text)) return "";
    return text.length < 7 ? stars : `${text.slice(0, 3)}${stars}${text.slice(-4)}`;
  },

  /** Returns an ID number in groups, such as "110101 19900307 1234". */
  groupIdNumber(text: string): string {
    return [text.slice(0, 6), text.slice(6, 14), text.slice(14, 18)].join(" ");
  },
};

import { isNotEmptyString } from "@/core/text";
import { showToast } from "../dialog/toast";

const MAINLAND_MOBILE = /^1[3-9]\d{9}$/;

/** Checks and masks for numbers that are typed in, or shown though they are personal. */
export const InputRules = {
  isMainlandMobile(text: string): boolean {
    return MAINLAND_MOBILE.test(text);
  },

  /** Tells the user when it is none. */
  checkMobile(text: string): boolean {
    const isValid = InputRules.isMainlandMobile(text);
    if (!isValid) showToast("请输入正确的手机号码");
    return isValid;
  },

  /** Blanks go beside letters and digits; between Chinese characters they stay. */
  stripWhitespace(text: string): string {
    return text.replace(/\s+\b|\b\s/g, "");
  },

  /** What is left of a text to be checked: no blanks at its ends nor beside letters and digits. */
  withoutBlanks(text: string): string {
    return InputRules.stripWhitespace(text).trim();
  },

  /** "138****5678"; a text too short to keep three and four characters isn't shown at all. */
  maskMiddle(text: string | undefined, stars = "****"): string {
    if (!isNotEmptyString(text)) return "";
    return text.length < 7 ? stars : `${text.slice(0, 3)}${stars}${text.slice(-4)}`;
  },

  /** "110101 19900307 1234" */
  groupIdNumber(text: string): string {
    return [text.slice(0, 6), text.slice(6, 14), text.slice(14, 18)].join(" ");
  },
};

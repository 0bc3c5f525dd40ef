import { showToast } from "../dialog/toast";
import { InputField, type InputFieldOptions } from "./InputField";
import {
  AmountInputFormatter,
  digitsOnly,
  groupCharacters,
  halfWidth,
  type InputFilter,
  idNumberCharacters,
  trimmed,
  withoutBlanks,
  withPlainDigits,
} from "./inputFilters";

/** Creates a field for digits. With a `groupSize`, blanks separate groups of digits, and count towards `maxLength`. */
export function digitsField({
  groupSize = 0,
  ...options
}: InputFieldOptions & { groupSize?: number } = {}): InputField {
  const grouped = (text: string) => groupCharacters(digitsOnly(text), groupSize);
  // While the user edits the middle, the groups stay as they are, because phones move the caret when the app changes
  // the text.
  const arranged: InputFilter = (text, before) => {
    const [digits, old] = [digitsOnly(text), digitsOnly(before)];
    const isAtEnd = digits !== old && (digits.startsWith(old) || old.startsWith(digits));
    return isAtEnd || groupSize === 0 ? grouped(text) : halfWidth(text).replace(/[^\d ]/g, "");
  };
  return new InputField({ maxLength: 24, ...options, filters: [arranged], read: grouped });
}

const MOBILE_LENGTH = 11;

/**
 * Removes China's country code from a whole number, and when the number itself begins, with a 1. Elsewhere an 86 may be
 * a part of the number that the user is correcting. Rejects numbers of other countries.
 */
const mainlandNumber: InputFilter = (text, before) => {
  const number = halfWidth(text).replace(/[^\d+]/g, "");
  if (/^(\+|00)(?!86)\d{5}/.test(number)) return undefined;
  const digits = digitsOnly(number);
  const hasCountryCode = digits.length > MOBILE_LENGTH || /^(00)?86$/.test(before);
  return hasCountryCode ? digits.replace(/^(00)?86(?=1)/, "") : digits;
};

export function mobileField(options: InputFieldOptions = {}): InputField {
  return new InputField({
    maxLength: MOBILE_LENGTH,
    refusal: "请输入正确的手机号码",
    ...options,
    filters: [mainlandNumber],
  });
}

/** Creates a field for the number of an ID document. Removes blanks and hyphens, and reads letters as capitals. */
export function certificateField(options: InputFieldOptions = {}): InputField {
  return new InputField({
    ...options,
    filters: [(text) => withoutBlanks(text).replace(/[-‐-―]/g, "")],
    read: (typed) => typed.toUpperCase(),
  });
}

const ADDRESS_CHARACTER =
  /[\u0020-\u007E\u0080-\u00BE\u2000-\u201F\u2E80-\uA4CF\uF900-\uFAFF\uFE30-\uFE4F\uFF00-\uFFEF\r\n]/;

/**
 * Rejects emoji and other characters that the back-end can't store, unless the text had them before. Shows a message
 * even for a single key, because the user can't know which characters are allowed.
 */
const addressCharacters: InputFilter = (text, before) => {
  const isKept = (sign: string) => ADDRESS_CHARACTER.test(sign) || before.includes(sign);
  const seen = [...text].filter((sign) => isKept(sign) || trimmed(sign));
  const others = new Set(seen.filter((sign) => !isKept(sign)));
  if (others.size === 0) return seen.join("");
  showToast(`不支持输入“${[...others].join("")}”`);
  return before;
};

/** Creates a field for an address, or for another text that may contain the same characters. */
export function addressField(options: InputFieldOptions): InputField {
  return new InputField({ ...options, filters: [addressCharacters] });
}

export function emailField(options: InputFieldOptions = {}): InputField {
  return new InputField({ maxLength: 40, ...options, filters: [withoutBlanks] });
}

/** Finds the code in a pasted SMS, by its six digits. */
const codeInMessage: InputFilter = (text, before) => {
  const codes = halfWidth(text).match(/(?<!\d)\d{6}(?!\d)/g) ?? [];
  return codes.find((code) => code !== before) ?? codes[0] ?? digitsOnly(text);
};

export function smsCodeField(): InputField {
  return new InputField({ maxLength: 6, filters: [codeInMessage] });
}

export const SHORTEST_LOGIN_PASSWORD = 8;

/** Creates a field for a login password. Full-width digits look the same to the user, so they become ordinary ones. */
export function passwordField(): InputField {
  return new InputField({ maxLength: 16, filters: [withPlainDigits], isSecret: true });
}

/** Creates a field for an amount of money or shares. */
export function amountField(options: InputFieldOptions = {}): InputField {
  return new InputField({ maxLength: 10, ...options, filters: [AmountInputFormatter.filterEdit] });
}

/** Creates the field of a `CodeInputField`. Once it is full, the keyboard closes and `onCompleted` is called. */
export function codeField({
  length,
  onCompleted,
  isSecret,
}: {
  length: number;
  onCompleted?: (text: string) => void;
  isSecret?: boolean;
}): InputField {
  const field: InputField = new InputField({
    maxLength: length,
    filters: [idNumberCharacters],
    isSecret,
    onEdit: (text) => {
      if (text.length < length) return;
      field.blur();
      onCompleted?.(text);
    },
  });
  return field;
}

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

/** For digits alone, in groups divided by blanks where `groupSize` says so; the blanks count for the length. */
export function digitsField({
  groupSize = 0,
  ...options
}: InputFieldOptions & { groupSize?: number } = {}): InputField {
  const grouped = (text: string) => groupCharacters(digitsOnly(text), groupSize);
  // Elsewhere than at the end the groups wait until the user is done: phones lose the caret's place when they move.
  const arranged: InputFilter = (text, before) => {
    const [digits, old] = [digitsOnly(text), digitsOnly(before)];
    const isAtEnd = digits !== old && (digits.startsWith(old) || old.startsWith(digits));
    return isAtEnd || groupSize === 0 ? grouped(text) : halfWidth(text).replace(/[^\d ]/g, "");
  };
  return new InputField({ maxLength: 24, ...options, filters: [arranged], read: grouped });
}

/** A number may come with a country, which is to be China: it goes as soon as the number itself begins, with a 1. */
const mainlandNumber: InputFilter = (text) => {
  const number = halfWidth(text).replace(/[^\d+]/g, "");
  if (/^(\+|00)(?!86)\d{5}/.test(number)) return undefined;
  return digitsOnly(number).replace(/^(00)?86(?=1)/, "");
};

export function mobileField(options: InputFieldOptions = {}): InputField {
  return new InputField({ maxLength: 11, refusal: "请输入正确的手机号码", ...options, filters: [mainlandNumber] });
}

/** For certificates of any kind. A number that was pasted may be in groups; its letters are read as capitals. */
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
 * Takes no emoji, nor anything else that the back-end can't keep, unless it has come from there. The user is told even
 * of a single one, as nobody knows which characters those are. What has no form goes without a word.
 */
const addressCharacters: InputFilter = (text, before) => {
  const isKept = (sign: string) => ADDRESS_CHARACTER.test(sign) || before.includes(sign);
  const seen = [...text].filter((sign) => isKept(sign) || trimmed(sign));
  const others = new Set(seen.filter((sign) => !isKept(sign)));
  if (others.size === 0) return seen.join("");
  showToast(`不支持输入“${[...others].join("")}”`);
  return before;
};

/** Makes the field of an address, or of what else the back-end keeps in the same characters. */
export function addressField(options: InputFieldOptions): InputField {
  return new InputField({ ...options, filters: [addressCharacters] });
}

export function emailField(options: InputFieldOptions = {}): InputField {
  return new InputField({ maxLength: 40, ...options, filters: [withoutBlanks] });
}

/** Of an SMS that was pasted whole, the code is what has its length. */
const codeInMessage: InputFilter = (text, before) => {
  const codes = halfWidth(text).match(/(?<!\d)\d{6}(?!\d)/g) ?? [];
  return codes.find((code) => code !== before) ?? codes[0] ?? digitsOnly(text);
};

export function smsCodeField(): InputField {
  return new InputField({ maxLength: 6, filters: [codeInMessage] });
}

export const SHORTEST_LOGIN_PASSWORD = 8;

/** For a password that was set or is to be set by typing. Nobody sees that a digit is a full-width one. */
export function passwordField(): InputField {
  return new InputField({ maxLength: 16, filters: [withPlainDigits], isSecret: true });
}

/** For money and shares. */
export function amountField(options: InputFieldOptions = {}): InputField {
  return new InputField({ maxLength: 10, ...options, filters: [AmountInputFormatter.filterEdit] });
}

/** For `CodeInputField`. When the last cell is filled the keyboard closes and `onCompleted` gets the text. */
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

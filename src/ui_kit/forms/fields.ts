import { InputField, type InputFieldOptions } from "./InputField";
import {
  AmountInputFormatter,
  admit,
  digitsOnly,
  groupCharacters,
  type InputFilter,
  idNumberCharacters,
  withoutBlanks,
} from "./inputFilters";

/**
 * For digits alone, in groups divided by blanks where `groupSize` says so; the blanks count for the length.
 * The caret is always at the end.
 */
export function digitsField({
  groupSize = 0,
  ...options
}: InputFieldOptions & { groupSize?: number } = {}): InputField {
  const arrange: InputFilter = ({ text }) => {
    const grouped = groupCharacters(text, groupSize);
    return { text: grouped, caret: grouped.length };
  };
  return new InputField({ maxLength: 24, ...options, filters: [digitsOnly, arrange] });
}

/** Of a number that was pasted or filled in by the phone. */
const withoutCountryCode: InputFilter = ({ text, caret }) => {
  const national = text.replace(/^(00)?86(?=1\d{10}$)/, "");
  return { text: national, caret: Math.max(0, caret - text.length + national.length) };
};

export function mobileField(options: InputFieldOptions = {}): InputField {
  return new InputField({ maxLength: 11, ...options, filters: [digitsOnly, withoutCountryCode] });
}

/** For certificates of any kind. A number that was pasted may be in groups. */
export function certificateField(options: InputFieldOptions = {}): InputField {
  return new InputField({ ...options, filters: [withoutBlanks] });
}

export function smsCodeField(): InputField {
  return new InputField({ maxLength: 6, filters: [digitsOnly] });
}

/** For money and shares. An edit that makes no amount is refused; text and caret stay. */
export function amountField(options: InputFieldOptions = {}): InputField {
  return new InputField({ maxLength: 10, ...options, filters: [admit(/[0-9.]/), AmountInputFormatter.filterEdit] });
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

/**
 * The field whose input has the focus. It isn't part of `InputField.ts`, because the first page has buttons but no
 * inputs, and should load quickly.
 */
export const focusedField: { current?: { settle(): boolean } } = {};

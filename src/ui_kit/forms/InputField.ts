import { _isComputingDerivation } from "mobx";
import { observed } from "@/core/observed";
import { showToast } from "../dialog/toast";
import { focusedField } from "./focusedField";
import { comparison, type InputFilter, trimmed } from "./inputFilters";

export interface InputFieldOptions {
  text?: string;
  /** In characters. A longer text is rejected as a whole. */
  maxLength?: number;
  /** The filters for the typed text. Each gets the result of the one before. */
  filters?: InputFilter[];
  /** The message if a filter rejects a pasted text. By default, the user is told to enter a correct number. */
  refusal?: string;
  /** Returns the value of the typed text. By default, only blanks at both ends are removed. */
  read?: (typed: string) => string;
  /** Whether the text is shown as dots until the user reveals it. The value then includes blanks at both ends. */
  isSecret?: boolean;
  /** Called with the new value when the user has changed it, but not after `setText`. */
  onEdit?: (text: string) => void;
}

/** The blank that an iPhone shows after a syllable while its user converts letters into Chinese characters. */
const SYLLABLE_END = /(?<=[a-z])\u2006/gi;
/** Letters that an input method can convert. In browsers, ordinary blanks or apostrophes separate the syllables. */
const SYLLABLES = /^[a-z][a-z' ]*$/;
const NOT_LATIN = /[^ -~]/;

const joined = (text: string) => text.replace(SYLLABLE_END, "");
const lengthOf = (text: string) => [...text].length;

interface Focusable {
  focus(): void;
  blur(): void;
}

/** The state of an input: its text, its focus, and the rules for what the user can type. */
export class InputField {
  /** The text exactly as the input shows it. */
  typed = "";
  isFocused = false;
  isObscured: boolean;
  /** The part of `typed` that is allowed. Differs from it only while an input method may be composing characters. */
  private checked = "";
  /** The text without the letters that the user has typed last, which may still become Chinese characters. */
  private start = "";
  private readonly maxLength: number;
  /** In characters. The current limit, which exceeds `maxLength` after the app itself has set a longer text. */
  private room = 0;
  private input: Focusable | null = null;

  constructor(private readonly options: InputFieldOptions = {}) {
    const { text = "", maxLength = 20, isSecret = false } = options;
    this.maxLength = maxLength;
    this.setText(text);
    this.isObscured = isSecret;
    // A cached `text` couldn't tell who reads it.
    observed(this, { uncached: ["text"] });
  }

  /**
   * The value of the field, which the page uses and sends. Contains only what is allowed, also while the input shows
   * letters that may still become Chinese characters. When an action reads the value, for example after a press, such
   * letters are rejected if they exceed the limit, so that the input shows what the page uses.
   */
  get text(): string {
    if (!_isComputingDerivation() && joined(this.typed) !== this.checked) this.edit(this.typed, false);
    return this.read(this.checked);
  }

  /** Whether a text of fixed length, such as a mobile number, is complete. */
  get isFull(): boolean {
    return this.text.length === this.maxLength;
  }

  /** Sets a text that comes from the app, not from the user. The text isn't checked. */
  setText(text: string): void {
    this.typed = this.checked = this.start = text;
    this.room = Math.max(this.maxLength, lengthOf(text));
  }

  /** Empties the field as if the user had deleted the text. */
  clear(): void {
    this.edit("");
  }

  /**
   * Called when the user has edited the text. Returns the text to show. Only browsers report whether an input method is
   * composing characters.
   */
  edit(text: string, isComposing?: boolean): string {
    const { typed, checked } = this;
    const { filters = [], refusal = "请输入正确的数字" } = this.options;
    const plain = joined(text);
    const { removed, added, rest } = comparison(joined(typed), plain);
    const remaining = this.fits(rest) ? rest : checked;
    // Characters that have replaced letters may be rejected. The letters disappear too then.
    const isConversion = SYLLABLES.test(removed) && NOT_LATIN.test(added);
    const before = isConversion ? remaining : checked;
    const kept = filters.reduce<string | undefined>((part, filter) => part && filter(part, before), plain);

    const letters = this.lastLetters(plain, remaining, isConversion);
    const hasRoom = lengthOf(this.read(plain)) - letters.length < this.room;
    const isOpen = isComposing ?? (letters !== "" && hasRoom && kept === plain && NOT_LATIN.test(text));

    const isAllowed = kept !== undefined && this.fits(kept);
    const isDeletion = comparison(checked, plain).added === "";
    this.checked = isAllowed ? kept : isDeletion ? plain : isOpen ? this.start : before;
    this.typed = isOpen ? text : this.checked;

    // A single rejected character just disappears. If more of the text does, a toast says why.
    const isKey = this.typed === typed && removed === "" && added.length === 1;
    if (!isAllowed && !isDeletion && !isOpen && !isKey)
      showToast(kept === undefined ? refusal : `最多可输入${this.maxLength}个字符`);
    const value = this.read(this.checked);
    if (value !== this.read(checked)) this.options.onEdit?.(value);
    return this.typed;
  }

  /**
   * Called before the user sends a form. Letters that may still become Chinese characters are rejected if they exceed
   * the limit. Returns `false` then, because the user should see the rest before the form is sent.
   */
  endComposing(): boolean {
    const shown = this.read(joined(this.typed));
    return shown === this.text;
  }

  toggleObscured(): void {
    this.isObscured = !this.isObscured;
  }

  focusChanged(isFocused: boolean): void {
    this.isFocused = isFocused;
    if (isFocused) focusedField.current = this;
    else if (focusedField.current === this) focusedField.current = undefined;
    if (isFocused) return;
    this.typed = this.checked = this.start = this.text;
  }

  /** Sets the input on the screen. `null` when it disappears. */
  connect(input: Focusable | null): void {
    this.input = input;
  }

  focus(): void {
    this.input?.focus();
  }

  blur(): void {
    this.input?.blur();
  }

  private read(typed: string): string {
    const { isSecret, read = trimmed } = this.options;
    return isSecret ? typed : read(typed);
  }

  private fits(text: string): boolean {
    return lengthOf(this.read(text)) <= this.room;
  }

  /**
   * Returns the letters that the user has typed last. An input method may still turn them into Chinese characters, and
   * after a conversion has done so with the first ones. `remaining` is the previous text without what the edit replaces.
   */
  private lastLetters(text: string, remaining: string, isConversion: boolean): string {
    const since = (start: string) => {
      const { removed, added } = comparison(start, text);
      const letters = (isConversion ? /[a-z]*$/ : /^[a-z]*$/).exec(added)?.[0] ?? "";
      return removed === "" ? letters : "";
    };
    if (!since(this.start)) this.start = remaining;
    return since(this.start);
  }
}

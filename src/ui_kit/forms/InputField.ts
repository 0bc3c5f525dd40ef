import { _isComputingDerivation } from "mobx";
import { observed } from "@/core/observed";
import { showToast } from "../dialog/toast";
import { DOUBLE_TAP } from "../navigation/doubleTap";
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

/** Matches syllables that an iPhone's user is still converting into Chinese characters. */
const PINYIN = /[a-z]\u2006[a-z]/i;
const CHINESE = /[\u3400-\u9FFF]/;
const LETTERS = /^[a-z\u2006]+$/i;
/** Matches letters of which an input method may have converted the first ones. */
const PARTLY_CONVERTED = /^[\u3400-\u9FFF]*([a-z\u2006]*)$/i;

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
  /** The last checked text. While an input method is composing characters, `typed` is newer. */
  private settled = "";
  /** The text before the letters that the user has typed last. An input method may still convert these letters. */
  private beforeLetters = "";
  /** When a press has last removed letters beyond the limit, in milliseconds since the epoch. */
  private shortenedAt = 0;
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
   * The value of the field, which the page uses and sends. It never exceeds the limit. The input may show more, while
   * letters in it may still become Chinese characters. When an action reads the value, the letters beyond the limit
   * disappear, so that the input shows what the page uses.
   */
  get text(): string {
    if (this.fits(this.typed)) return this.read(this.typed);
    if (!_isComputingDerivation()) this.edit(this.typed, false);
    return this.read(this.settled);
  }

  /** Whether a text of fixed length, such as a mobile number, is complete. */
  get isFull(): boolean {
    return this.text.length === this.maxLength;
  }

  /** Sets a text that comes from the app, not from the user. The text isn't checked. */
  setText(text: string): void {
    this.typed = this.settled = this.beforeLetters = text;
    this.room = Math.max(this.maxLength, lengthOf(text));
  }

  /** Empties the field as if the user had deleted the text. */
  clear(): void {
    this.edit("");
  }

  /**
   * Called when the user has edited the text. Returns the text to show. Text that an input method is still composing
   * isn't checked yet.
   */
  edit(typed: string, isComposing?: boolean): string {
    if (isComposing ?? this.mayBecomeCharacters(typed)) {
      this.typed = typed;
      return typed;
    }
    const { settled } = this;
    this.typed = this.settled = this.judge(typed, isComposing === undefined ? this.withoutConverted(typed) : settled);
    if (!this.newLetters(this.settled)) {
      const { added, rest } = comparison(settled, this.settled);
      this.beforeLetters = LETTERS.test(added) ? rest : this.settled;
    }
    if (this.text !== this.read(settled)) this.options.onEdit?.(this.text);
    return this.typed;
  }

  /**
   * Called before the user sends a form. Letters beyond the limit disappear now. Returns `false` then, and for the second
   * tap of a double tap, because the user should see what is left before the form is sent.
   */
  endComposing(): boolean {
    if (!this.fits(this.typed)) {
      this.edit(this.typed, false);
      this.shortenedAt = Date.now();
    }
    return Date.now() - this.shortenedAt >= DOUBLE_TAP;
  }

  toggleObscured(): void {
    this.isObscured = !this.isObscured;
  }

  focusChanged(isFocused: boolean): void {
    this.isFocused = isFocused;
    if (isFocused) focusedField.current = this;
    else if (focusedField.current === this) focusedField.current = undefined;
    if (isFocused) return;
    if (this.typed !== this.settled) this.edit(this.typed, false);
    this.typed = this.settled = this.beforeLetters = this.text;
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

  private judge(typed: string, before: string): string {
    const { filters = [], refusal = "请输入正确的数字" } = this.options;
    const kept = filters.reduce<string | undefined>((text, filter) => text && filter(text, before), typed);
    if (kept !== undefined && this.fits(kept)) return kept;
    const { removed, added } = comparison(before, typed);
    if (added === "") return typed;
    // A single rejected character just disappears. If more of the text does, a toast says why.
    const isKey = before === this.typed && removed === "" && added.length === 1;
    if (!isKey) showToast(kept === undefined ? refusal : `最多可输入${this.maxLength}个字符`);
    return before;
  }

  /**
   * Whether an input method may still turn letters in `typed` into Chinese characters. Phones don't report this. Until
   * then, the letters may exceed the limit.
   */
  private mayBecomeCharacters(typed: string): boolean {
    if (PINYIN.test(typed)) return PARTLY_CONVERTED.test(comparison(this.typed, typed).added);
    const length = lengthOf(typed);
    if (length <= this.room || !CHINESE.test(typed)) return false;
    const letters = this.newLetters(typed);
    return letters > 0 && length - letters < this.room;
  }

  /** Returns how many of the letters that the user has typed last may still become Chinese characters. */
  private newLetters(typed: string): number {
    const { removed, added } = comparison(this.beforeLetters, typed);
    return (removed === "" && PARTLY_CONVERTED.exec(added)?.[1]?.length) || 0;
  }

  /**
   * Returns the text to go back to if `typed` is rejected. If an input method has just converted letters, these letters
   * disappear too.
   */
  private withoutConverted(typed: string): string {
    const { removed, added, rest } = comparison(this.typed, typed);
    // Each character comes from at least one letter.
    const isConversion = CHINESE.test(added) && added.length <= removed.length && LETTERS.test(removed);
    const isNew = removed.length <= this.newLetters(this.typed);
    return isConversion && isNew && this.fits(rest) ? rest : this.settled;
  }
}

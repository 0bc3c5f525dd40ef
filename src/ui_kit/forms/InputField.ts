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

/** Matches the blank that an iPhone shows after each syllable until the user has chosen Chinese characters. */
const PINYIN = /[a-z]\u2006/i;
const CHINESE = /[\u3400-\u9FFF]/;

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
  /** The last text that was accepted. While an input method may be composing characters, `typed` is newer. */
  private accepted = "";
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
    observed(this);
  }

  /**
   * The value of the field, which the page uses and sends. This is the last accepted text while the input shows a text
   * beyond the limit, because letters in it may still become Chinese characters.
   */
  get text(): string {
    return this.read(this.fits(this.typed) ? this.typed : this.accepted);
  }

  /** Whether a text of fixed length, such as a mobile number, is complete. */
  get isFull(): boolean {
    return this.text.length === this.maxLength;
  }

  /** Sets a text that comes from the app, not from the user. The text isn't checked. */
  setText(text: string): void {
    this.typed = this.accepted = text;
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
  edit(typed: string, isComposing = this.mayBecomeCharacters(typed)): string {
    if (isComposing) {
      this.typed = typed;
      return typed;
    }
    const before = this.read(this.accepted);
    this.typed = this.accepted = this.judge(typed);
    if (this.text !== before) this.options.onEdit?.(this.text);
    return this.typed;
  }

  /**
   * Called when the user presses the form's button or the keyboard's return key, or leaves the input. Letters beyond the
   * limit disappear now. Returns `false` then, and for the second tap of a double tap, because the user should see what
   * is left before the form is sent.
   */
  settle(): boolean {
    // The user keeps the letters, so the blanks that an iPhone has put between the syllables aren't needed any more.
    const typed = this.typed.replaceAll("\u2006", "");
    if (!this.fits(typed)) this.shortenedAt = Date.now();
    if (this.typed !== this.accepted) this.edit(typed, false);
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
    this.settle();
    this.typed = this.accepted = this.text;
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

  /** Returns `typed` as the filters have changed it, or the text without the edit if the edit isn't allowed. */
  private judge(typed: string): string {
    const { filters = [], refusal = "请输入正确的数字" } = this.options;
    const { accepted } = this;
    const kept = filters.reduce<string | undefined>((text, filter) => text && filter(text, accepted), typed);
    if (kept !== undefined && this.fits(kept)) return kept;
    const { start, removed, added, end } = comparison(accepted, typed);
    if (added === "") return typed;
    const wasComposing = this.typed !== accepted;
    // A single rejected character just disappears. If more of the text does, a toast says why.
    const isKey = !wasComposing && removed === "" && added.length === 1;
    if (!isKey) showToast(kept === undefined ? refusal : `最多可输入${this.maxLength}个字符`);
    // If an input method has made the rejected characters from letters, these letters disappear too.
    const isConversion = wasComposing && CHINESE.test(added) && /^[a-z]+$/i.test(removed);
    return isConversion ? start + end : accepted;
  }

  /**
   * Whether an input method may still turn letters in `typed` into Chinese characters. Phones don't report this.
   * Therefore, a text with Chinese characters may exceed the limit if it would fit after the word that the user is
   * typing has become a single character.
   */
  private mayBecomeCharacters(typed: string): boolean {
    if (PINYIN.test(typed)) return true;
    if (this.fits(typed) || !CHINESE.test(typed)) return false;
    const { start, added, end } = comparison(this.accepted, typed);
    return this.fits((start + added).replace(/[a-z]*$/i, "字") + end.replace(/^[a-z]*/i, ""));
  }
}

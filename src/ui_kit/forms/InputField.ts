import { observed } from "@/core/observed";
import { showToast } from "../dialog/toast";
import { type InputFilter, trimmed } from "./inputFilters";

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

const lengthOf = (text: string) => [...text].length;

interface Focusable {
  focus(): void;
  blur(): void;
}

/** The state of an input: its text, its focus, and the rules for what the user can type. */
export class InputField {
  /** The text exactly as the input shows it. */
  typed: string;
  isFocused = false;
  isObscured: boolean;
  /** The last checked text. While an input method is composing characters, `typed` is newer. */
  private settled: string;
  private readonly maxLength: number;
  /** In characters. The current limit, which exceeds `maxLength` after the app itself has set a longer text. */
  private room = 0;
  private input: Focusable | null = null;

  constructor(private readonly options: InputFieldOptions = {}) {
    const { text = "", maxLength = 20, isSecret = false } = options;
    this.typed = this.settled = "";
    this.maxLength = maxLength;
    this.setText(text);
    this.isObscured = isSecret;
    observed(this);
  }

  /** The value of the field, which the page uses and sends. */
  get text(): string {
    return this.read(this.typed);
  }

  /** Whether a text of fixed length, such as a mobile number, is complete. */
  get isFull(): boolean {
    return this.text.length === this.maxLength;
  }

  /** Sets a text that comes from the app, not from the user. The text isn't checked. */
  setText(text: string): void {
    this.typed = this.settled = text;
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
    const before = this.settled;
    this.typed = this.settled = this.judge(typed, before);
    if (this.text !== this.read(before)) this.options.onEdit?.(this.text);
    return this.typed;
  }

  toggleObscured(): void {
    this.isObscured = !this.isObscured;
  }

  focusChanged(isFocused: boolean): void {
    this.isFocused = isFocused;
    if (isFocused) return;
    if (this.typed !== this.settled) this.edit(this.typed, false);
    this.typed = this.settled = this.text;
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

  private judge(typed: string, before: string): string {
    const { filters = [], refusal = "请输入正确的数字" } = this.options;
    const kept = filters.reduce<string | undefined>((text, filter) => text && filter(text, before), typed);
    const isTooLong = kept !== undefined && lengthOf(this.read(kept)) > this.room;
    if (kept !== undefined && !isTooLong) return kept;
    if (isPartOf(typed, before)) return typed;
    // A single rejected character just disappears. If a longer text is rejected, a toast says why.
    const isKey = typed.length === this.typed.length + 1 && isPartOf(this.typed, typed);
    if (!isKey) showToast(isTooLong ? `最多可输入${this.maxLength}个字符` : refusal);
    return before;
  }

  /**
   * Whether an input method may still turn letters in `typed` into Chinese characters. Phones don't report this. Until
   * then, the letters may exceed the limit.
   */
  private mayBecomeCharacters(typed: string): boolean {
    if (PINYIN.test(typed)) return true;
    const length = lengthOf(typed);
    if (length <= this.room || !CHINESE.test(typed)) return false;
    return (typed.match(/[a-z]+/g) ?? []).some((letters) => length - letters.length < this.room);
  }
}

/** Whether `text` is `whole` with one part removed. */
function isPartOf(text: string, whole: string): boolean {
  let start = 0;
  while (start < text.length && text[start] === whole[start]) start++;
  return text.length <= whole.length && whole.endsWith(text.slice(start));
}

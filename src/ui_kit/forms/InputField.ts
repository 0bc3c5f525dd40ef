import { observed } from "@/core/observed";
import { showToast } from "../dialog/toast";
import { type InputFilter, trimmed } from "./inputFilters";

export interface InputFieldOptions {
  text?: string;
  /** In characters. What goes beyond is refused as a whole. */
  maxLength?: number;
  /** Each gets what the last one left. */
  filters?: InputFilter[];
  /** What the user is told of a pasted text that the filters refuse; those that do are for numbers. */
  refusal?: string;
  /** What the typed text stands for; it loses what keyboards add at its ends. */
  read?: (typed: string) => string;
  /** Shown as dots until the user asks to see it, and read as it was typed. */
  isSecret?: boolean;
  /** After each edit by the user, none by the app. */
  onEdit?: (text: string) => void;
}

/** What iPhones put between the syllables that are still to become characters. */
const PINYIN = /[a-z]\u2006[a-z]/i;
const CHINESE = /[\u3400-\u9FFF]/;

const lengthOf = (text: string) => [...text].length;

interface Focusable {
  focus(): void;
  blur(): void;
}

/** What a page knows of one of its inputs: the text, the focus, and what may be typed. */
export class InputField {
  /** As it stands in the input. */
  typed: string;
  isFocused = false;
  isObscured: boolean;
  /** What was typed before an input method began to compose. */
  private settled: string;
  private readonly maxLength: number;
  /** More than the limit where the app itself has put a longer text, which can be corrected. */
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

  /** What the page goes by, and sends. */
  get text(): string {
    return this.read(this.typed);
  }

  /** For what has one length, such as a mobile number or a code: all of it is there. */
  get isFull(): boolean {
    return this.text.length === this.maxLength;
  }

  /** Puts a text there in the app's own name. */
  setText(text: string): void {
    this.typed = this.settled = text;
    this.room = Math.max(this.maxLength, lengthOf(text));
  }

  /** As when the user deletes everything. */
  clear(): void {
    this.edit("");
  }

  /**
   * Takes over what the user has made of the text, as far as it has a place here, and returns what stands there now.
   * What an input method is still composing is left alone until it is done.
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

  /** The input on screen. */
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
    // A single key that has no place here does nothing, as everywhere. What has stood there is missed.
    const isKey = typed.length === this.typed.length + 1 && isPartOf(this.typed, typed);
    if (!isKey) showToast(isTooLong ? `最多可输入${this.maxLength}个字符` : refusal);
    return before;
  }

  /** Phones don't tell that they compose. Near the limit the letters need room until they are characters. */
  private mayBecomeCharacters(typed: string): boolean {
    if (PINYIN.test(typed)) return true;
    const length = lengthOf(typed);
    if (length <= this.room || !CHINESE.test(typed)) return false;
    return (typed.match(/[a-z]+/g) ?? []).some((letters) => length - letters.length < this.room);
  }
}

/** Whether something was only taken out of `whole`, in one place. */
function isPartOf(text: string, whole: string): boolean {
  let start = 0;
  while (start < text.length && text[start] === whole[start]) start++;
  return text.length <= whole.length && whole.endsWith(text.slice(start));
}

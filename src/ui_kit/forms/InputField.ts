import { observed } from "@/core/observed";
import { type Edit, type InputFilter, limitLength } from "./inputFilters";

export interface InputFieldOptions {
  text?: string;
  /** In characters; what goes beyond isn't taken. */
  maxLength?: number;
  /** Each gets what the last one left. */
  filters?: InputFilter[];
  /** Shown as dots until the user asks to see it. */
  isSecret?: boolean;
  /** After each edit by the user, none by the app. */
  onEdit?: (text: string) => void;
}

/** What iPhones put between the syllables that are still to become characters. They don't tell of it otherwise. */
const PINYIN = /[a-z]\u2006[a-z]/i;

interface Focusable {
  focus(): void;
  blur(): void;
}

/** What a page knows of one of its inputs: the text, the focus, and what may be typed. */
export class InputField {
  text: string;
  isFocused = false;
  isObscured: boolean;
  private settledText: string;
  private readonly maxLength: number;
  private readonly filters: InputFilter[];
  private readonly onEdit: InputFieldOptions["onEdit"];
  private input: Focusable | null = null;

  constructor({ text = "", maxLength = 20, filters = [], isSecret = false, onEdit }: InputFieldOptions = {}) {
    this.text = this.settledText = text;
    this.isObscured = isSecret;
    this.maxLength = maxLength;
    this.filters = [...filters, limitLength(maxLength)];
    this.onEdit = onEdit;
    observed(this);
  }

  /** For what has one length, such as a mobile number or a code: all of it is there. */
  get isFull(): boolean {
    return this.text.length === this.maxLength;
  }

  /** Puts a text there in the app's own name. */
  setText(text: string): void {
    this.text = this.settledText = text;
  }

  /** As when the user deletes everything. */
  clear(): void {
    this.edit({ text: "", caret: 0 });
  }

  /**
   * Takes over what the user has made of the text, as far as the filters let it, and returns that. What an
   * input method is still composing is left alone: the filters get it when it is done.
   */
  edit(edit: Edit, isComposing = PINYIN.test(edit.text)): Edit {
    if (isComposing) {
      this.text = edit.text;
      return edit;
    }
    const before = this.settledText;
    const kept = this.filters.reduce((result, filter) => filter(result, before), edit);
    this.setText(kept.text);
    if (kept.text !== before) this.onEdit?.(kept.text);
    return kept;
  }

  toggleObscured(): void {
    this.isObscured = !this.isObscured;
  }

  focusChanged(isFocused: boolean): void {
    this.isFocused = isFocused;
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
}

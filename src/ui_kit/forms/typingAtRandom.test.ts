import { autorun } from "mobx";
import { expect, vi } from "vitest";
import { type Random, testAtRandom } from "../../../tests/random";
import { showToast } from "../dialog/toast";
import { addressField, amountField, certificateField, digitsField, mobileField, smsCodeField } from "./fields";
import { InputField } from "./InputField";

vi.mock("../dialog/toast");
const toast = vi.mocked(showToast);

interface Kind {
  create: () => InputField;
  /** Matches every text that a page may read. */
  allowed: RegExp;
  keys: string;
  /** Complete texts, each followed by other ways to write it. */
  texts: string[][];
}

const kinds: Record<string, Kind> = {
  "an amount": {
    create: amountField,
    allowed: /^(?!.{11})\d*(\.\d{0,2})?$/,
    keys: "0568.,。",
    texts: [
      ["1234.56", "￥1,234.56", "１２３４．５６元"],
      ["5.54", "5,54"],
    ],
  },
  "a mobile number": {
    create: mobileField,
    allowed: /^\d{0,11}$/,
    keys: "0123456789",
    texts: [
      ["13086138000", "+86 130 8613 8000"],
      ["13800138000", "0086-13800138000"],
    ],
  },
  "a card number": {
    create: () => digitsField({ groupSize: 4, maxLength: 23 }),
    allowed: /^(?!.{24})(\d{4} )*\d{0,4}$/,
    keys: "0123456789 ",
    texts: [["6222 0202 0011 2233 445", "6222020200112233445"]],
  },
  "an ID number": {
    create: () => certificateField({ maxLength: 18 }),
    allowed: /^[\dX]{0,18}$/,
    keys: "0123456789Xx-",
    texts: [["90010119960318004X", "900101-19960318-004x"]],
  },
  "an SMS code": {
    create: smsCodeField,
    allowed: /^\d{0,6}$/,
    keys: "0123456789",
    texts: [["654321", "验证码654321，5分钟内有效"]],
  },
  "a name": {
    create: () => new InputField({ maxLength: 6 }),
    allowed: /^(?!\s|.{7}|.*\s$)/,
    keys: "abc张三 ",
    texts: [["欧阳 娜娜", " 欧阳 娜娜 "], ["Li Wei"]],
  },
  "an address": {
    create: () => addressField({ maxLength: 12 }),
    allowed: /^(?!\s|.{13}|.*\s$|.*③)/,
    keys: "loft12路号 ③",
    texts: [["西湖区文三路1号b座"], ["文三路（2）号loft"]],
  },
};

/** Syllables, and the characters that an input method makes of them. */
const words = [
  ["wen", "文"],
  ["xi hu", "西湖"],
  ["san feng", "三丰"],
] as const;

/** What devices show between two syllables. */
const blanks = { iPhone: "\u2006", Android: "", browser: " " };

/** The text without differences that the app may remove, such as the comma in "1,000". */
const plain = (text: string) =>
  text
    .replace(/,(?=\d{3}(?!\d))|[\s-]/g, "")
    .replace(/[,。]/g, ".")
    .toUpperCase();

function type({ create, allowed, keys, texts }: Kind, random: Random, steps: string[]): void {
  const field = create();
  const device = random.pick(["iPhone", "Android", "browser"] as const);
  steps.push(device);
  let drawn = "";
  const stopDrawing = autorun(() => {
    drawn = field.text;
  });

  /** Reports an edit as the device does. Returns the text that the input showed before. */
  const edit = (text: string, isComposing = false): string => {
    const before = field.typed;
    toast.mockClear();
    field.edit(text, device === "browser" ? isComposing : undefined);
    steps.push(`"${text}" becomes "${field.typed}" ${toast.mock.calls}`);
    expect(drawn).toMatch(allowed);
    return before;
  };

  const pressKeys = () => {
    let shown = field.typed;
    for (let count = random.below(3); count >= 0; count--) {
      const place = random.chance(0.7) ? shown.length : random.below(shown.length + 1);
      const text = shown.slice(0, place) + random.pick([...keys]) + shown.slice(place);
      const before = edit(text);
      // The country code disappears from a mobile number.
      const results = [text, before, text.replace(/^(00)?86(?=1)/, "")].map(plain);
      // On a phone, letters that might have become Chinese characters can disappear with the key, and a toast says why.
      if (device === "browser" || toast.mock.calls.length === 0) expect(results).toContain(plain(field.typed));
      // A phone may report the next key before it shows what the app has made of the last one.
      shown = device !== "browser" && random.chance(0.5) ? text : field.typed;
    }
  };

  const deletePart = () => {
    const start = random.chance(0.3) ? 0 : random.below(field.typed.length + 1);
    const text = field.typed.slice(0, start) + field.typed.slice(start + 1 + random.below(4));
    edit(text);
    expect(plain(field.typed)).toBe(plain(text));
  };

  const paste = () => {
    const ways = random.pick(texts);
    edit(random.pick(ways));
    if (toast.mock.calls.length === 0) expect(field.text).toBe(ways[0]);
  };

  const compose = () => {
    const before = field.typed;
    // Without Chinese characters in the text, a phone's letters can't exceed the limit.
    if (!/[\u3400-\u9FFF]/.test(before)) return;
    const [syllables, characters] = random.pick(words);
    const letters = syllables.replace(" ", blanks[device]);
    const hasRoom = allowed.test((before + characters).trim());
    for (let end = 1; end <= letters.length; end++) {
      const text = before + letters.slice(0, end);
      edit(text, true);
      if (field.typed === text) continue;
      expect(hasRoom).toBe(false);
      return;
    }
    if (random.chance(0.3)) {
      // The user keeps the letters. An iPhone removes its blanks between them.
      edit(before + letters.replace(blanks.iPhone, ""));
      return;
    }
    if (hasRoom && random.chance(0.3)) {
      // The user converts the first syllable alone.
      const text = before + characters[0] + syllables.split(" ").slice(1).join(blanks[device]);
      edit(text, true);
      expect(field.typed).toBe(text);
    }
    edit(before + characters);
    expect(field.typed).toBe(hasRoom ? before + characters : before);
    expect(toast).toHaveBeenCalledTimes(hasRoom ? 0 : 1);
  };

  /** The user leaves the input, or presses the form's button. */
  const use = () => {
    const before = field.typed;
    toast.mockClear();
    if (random.chance(0.5)) field.focusChanged(false);
    else field.settle();
    expect(field.text).toMatch(allowed);
    steps.push(`The page reads "${field.text}" ${toast.mock.calls}`);
    expect(plain(field.typed)).toBe(plain(field.text));
    if (toast.mock.calls.length === 0) expect(plain(field.typed)).toBe(plain(before));
  };

  for (let count = 0; count < 8; count++) {
    random.pick([pressKeys, pressKeys, deletePart, paste, compose])();
    use();
  }
  edit("");
  const text = random.pick(texts)[0] ?? "";
  for (let end = 1; end <= text.length; end++) {
    edit(text.slice(0, end));
    expect(toast).not.toHaveBeenCalled();
  }
  use();
  expect(field.text).toBe(text);
  stopDrawing();
}

for (const [name, kind] of Object.entries(kinds))
  testAtRandom(`${name} can be typed, corrected and pasted`, 150, (random, steps) => type(kind, random, steps));

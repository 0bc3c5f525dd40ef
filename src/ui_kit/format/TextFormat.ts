import { doubleText } from "@/core/text";
import { groupThousands } from "./numbers";

/** The approximate width of a text, in Chinese characters. */
const roomOf = (text: string) => [...text].reduce((room, letter) => room + (letter > "\u2e80" ? 1 : 0.6), 0);

export const TextFormat = {
  /** Groups the digits of an amount, and writes at least one decimal: 1000 → "1,000.0" */
  thousands(value: number): string {
    return groupThousands(doubleText(value));
  },
  /** Returns a fund's name and code, such as "岚石远航混合(000003)". */
  fund({ name, code }: { name?: string; code?: string }): string {
    return `${name || "--"}(${code || "--"})`;
  },
  /** Shortens a fund's name to the width of `room` Chinese characters. Keeps its end, which tells the share class. */
  fundWithin(room: number, name: string): string {
    if (roomOf(name) <= room) return name;
    const [end = ""] = name.match(/([(（][\w-]+[)）])?\w{0,3}$/) ?? [];
    let start = name.slice(0, name.length - end.length);
    while (start && roomOf(`${start}…${end}`) > room) start = start.slice(0, -1);
    return `${start}…${end}`;
  },
  /** "13812345678" → "138****5678" */
  maskPhone(mobile: string): string {
    return mobile.replace(/^(.{3}).{4}/, "$1****");
  },
  /** Returns the text, or `mask` if the user has hidden their amounts. */
  hideable(text: string, isShown: boolean, mask: "******" | "***" = "******"): string {
    return isShown ? text : mask;
  },
};

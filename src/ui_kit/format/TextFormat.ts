import { doubleText } from "@/core/text";
import { groupThousands } from "./numbers";

/** About how much room a text takes, in Chinese letters. */
const roomOf = (text: string) => [...text].reduce((room, letter) => room + (letter > "\u2e80" ? 1 : 0.6), 0);

export const TextFormat = {
  /** An amount as it is, with its digits grouped: 1000 → "1,000.0" */
  thousands(value: number): string {
    return groupThousands(doubleText(value));
  },
  /** "岚石远航混合(000003)" */
  fund({ name, code }: { name?: string; code?: string }): string {
    return `${name || "--"}(${code || "--"})`;
  },
  /** A fund's name in the room of so many Chinese letters. It is cut before its end, which tells the share class. */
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
  /** What stands in for an amount that the user has hidden; beside a larger one "***". */
  hideable(text: string, isShown: boolean, mask: "******" | "***" = "******"): string {
    return isShown ? text : mask;
  },
};

import { doubleText } from "@/core/text";
import { groupThousands } from "./numbers";

export const TextFormat = {
  /** An amount as it is, with its digits grouped: 1000 → "1,000.0" */
  thousands(value: number): string {
    return groupThousands(doubleText(value));
  },
  /** "岚石远航混合(000003)" */
  fund({ name, code }: { name?: string; code?: string }): string {
    return `${name || "--"}(${code || "--"})`;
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

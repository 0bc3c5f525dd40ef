import type { CodeTable } from "@/ui_kit/pickers/codeTable";

/** The ID documents of a beneficiary or account controller, with the back-end's codes. */
export const certificateTypes: CodeTable = new Map([
  ["身份证", "0"],
  ["中国护照", "1"],
  ["军官证", "2"],
  ["士兵证", "3"],
  ["户口本", "5"],
  ["外国护照", "6"],
  ["台胞证", "A"],
  ["外国人永久居住身份证", "B"],
  ["港澳台居民身份证", "C"],
  ["其他", "7"],
]);

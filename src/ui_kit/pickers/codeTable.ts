/** The options of a picker, in the order shown: each name with the back-end's code. */
export type CodeTable = ReadonlyMap<string, string>;

/** Returns the name that belongs to a code, or "" if the table lacks the code. */
export function nameOfCode(table: CodeTable, code: string | undefined): string {
  return [...table].find(([, each]) => each === code)?.[0] ?? "";
}

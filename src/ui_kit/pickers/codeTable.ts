/** The names of the user's choices, in their order, with the back-end's codes. */
export type CodeTable = ReadonlyMap<string, string>;

/** Returns "" if the table lacks the code. */
export function nameOfCode(table: CodeTable, code: string | undefined): string {
  return [...table].find(([, each]) => each === code)?.[0] ?? "";
}

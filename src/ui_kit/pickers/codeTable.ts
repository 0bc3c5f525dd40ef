/** The names of the user's choices, in the order in which they are shown, with the back-end's code for each. */
export type CodeTable = ReadonlyMap<string, string>;

/** Returns "" if the table lacks the code. */
export function nameOfCode(table: CodeTable, code: string | undefined): string {
  return [...table].find(([, each]) => each === code)?.[0] ?? "";
}

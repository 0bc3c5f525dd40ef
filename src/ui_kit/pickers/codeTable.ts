/** What the user is offered, in that order, with the codes by which the back-end knows it. */
export type CodeTable = ReadonlyMap<string, string>;

/** "" for a code that the table doesn't have. */
export function nameOfCode(table: CodeTable, code: string | undefined): string {
  return [...table].find(([, each]) => each === code)?.[0] ?? "";
}

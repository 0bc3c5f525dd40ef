import { observed } from "@/core/observed";

export interface WheelColumns {
  /** The rows of every column. What a column offers may depend on what is chosen in those before it. */
  columns: (chosen: number[]) => string[][];
  /** The rows chosen at first; without them the first of each column. */
  initial?: number[];
  /**
   * When another row is chosen, the columns after it go back to their first. With this they keep their row, as
   * the day of a date does when the month changes.
   */
  keepsRows?: boolean;
}

/** Which row is chosen in each column of a wheel picker. */
export class WheelSelection {
  chosen: number[];
  /** Where wheels are that still turn. */
  private readonly passing = new Map<number, number>();

  constructor(private readonly options: WheelColumns) {
    const { columns, initial = [] } = options;
    this.chosen = columns(initial).map((_, column) => initial[column] ?? 0);
    observed(this);
  }

  get columns(): string[][] {
    return this.options.columns(this.chosen);
  }

  pass(column: number, row: number): void {
    this.passing.set(column, row);
  }

  /** Stops the wheels that still turn. */
  settle(): void {
    for (const column of this.chosen.keys()) this.choose(column, this.passing.get(column) ?? this.chosen[column] ?? 0);
  }

  choose(column: number, row: number): void {
    this.passing.delete(column);
    if (this.chosen[column] === row) return;
    const before = this.columns;
    const chosen = [...this.chosen];
    chosen[column] = row;
    for (let next = column + 1; next < chosen.length; next++) {
      this.passing.delete(next);
      const rows = this.options.columns(chosen)[next] ?? [];
      chosen[next] = this.options.keepsRows ? sameRow(before[next]?.[chosen[next] as number], chosen[next], rows) : 0;
    }
    this.chosen = chosen;
  }
}

/** The row with the same text, or the nearest to its place. */
function sameRow(text: string | undefined, row = 0, rows: string[]): number {
  const same = text === undefined ? -1 : rows.indexOf(text);
  return same >= 0 ? same : Math.max(0, Math.min(row, rows.length - 1));
}

import { observed } from "@/core/observed";

export interface WheelColumns {
  /** Returns the rows of all columns, which may depend on the selection in earlier columns. */
  columns: (chosen: number[]) => string[][];
  /** The rows that are selected at first. By default, the first row of each column. */
  initial?: number[];
  /**
   * Whether the selection in later columns stays when an earlier one changes, as the day stays when the user changes
   * the month. Otherwise the first row is selected again.
   */
  keepsRows?: boolean;
}

/** The selected row in each column of a wheel picker. */
export class WheelSelection {
  chosen: number[];
  /** The rows in the middle of the wheels that are still turning, by column. */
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

  /** Selects the rows that are now in the middle of the wheels that are still turning. */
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

/** Returns the row with the same text as before, or else the one that is nearest to `row`. */
function sameRow(text: string | undefined, row = 0, rows: string[]): number {
  const same = text === undefined ? -1 : rows.indexOf(text);
  return same >= 0 ? same : Math.max(0, Math.min(row, rows.length - 1));
}

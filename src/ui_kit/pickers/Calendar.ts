/** The years, months and days between two days, as the rows of three wheels. */
export class Calendar {
  private readonly first: Date;
  private readonly years: number[];

  constructor(
    first: Date,
    private readonly last: Date,
  ) {
    this.first = new Date(first.getFullYear(), first.getMonth(), first.getDate());
    this.years = range(first.getFullYear(), last.getFullYear());
  }

  columns(rows: number[]): string[][] {
    const { year, month } = this.read(rows);
    return [
      this.years.map((each) => `${each}年`),
      this.monthsOf(year).map((each) => `${each}月`),
      this.daysOf(year, month).map((each) => `${each}日`),
    ];
  }

  rowsOf(day: Date): number[] {
    const [year, month] = [day.getFullYear(), day.getMonth() + 1];
    const rows = [this.years.indexOf(year), this.monthsOf(year).indexOf(month)];
    return [...rows, this.daysOf(year, month).indexOf(day.getDate())].map((row) => Math.max(0, row));
  }

  dayAt(rows: number[]): Date {
    const { year, month, day } = this.read(rows);
    return new Date(year, month - 1, day);
  }

  private read([yearRow = 0, monthRow = 0, dayRow = 0]: number[]) {
    const year = this.years[yearRow] ?? this.first.getFullYear();
    const months = this.monthsOf(year);
    const month = months[monthRow] ?? months.at(-1) ?? 1;
    return { year, month, day: this.daysOf(year, month)[dayRow] ?? 1 };
  }

  private monthsOf(year: number): number[] {
    return range(1, 12).filter((month) => this.daysOf(year, month).length > 0);
  }

  private daysOf(year: number, month: number): number[] {
    return range(1, new Date(year, month, 0).getDate()).filter((day) => {
      const date = new Date(year, month - 1, day);
      return date >= this.first && date <= this.last;
    });
  }
}

function range(from: number, to: number): number[] {
  return Array.from({ length: to - from + 1 }, (_, index) => from + index);
}

import { dayOf, momentInChina } from "@/core/time";

/** The years, months and days between two dates, as rows for the three wheels of a picker. */
export class Calendar {
  private readonly first: Date;
  private readonly years: number[];

  constructor(
    first: Date,
    private readonly last: Date,
  ) {
    const [year, month, day] = dayOf(first);
    this.first = momentInChina(year, month, day);
    this.years = range(year, dayOf(last)[0]);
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
    const [year, month, dayOfMonth] = dayOf(day);
    const rows = [this.years.indexOf(year), this.monthsOf(year).indexOf(month)];
    return [...rows, this.daysOf(year, month).indexOf(dayOfMonth)].map((row) => Math.max(0, row));
  }

  dayAt(rows: number[]): Date {
    const { year, month, day } = this.read(rows);
    return momentInChina(year, month, day);
  }

  private read([yearRow = 0, monthRow = 0, dayRow = 0]: number[]) {
    const year = this.years[yearRow] ?? dayOf(this.first)[0];
    const months = this.monthsOf(year);
    const month = months[monthRow] ?? months.at(-1) ?? 1;
    return { year, month, day: this.daysOf(year, month)[dayRow] ?? 1 };
  }

  private monthsOf(year: number): number[] {
    return range(1, 12).filter((month) => this.daysOf(year, month).length > 0);
  }

  private daysOf(year: number, month: number): number[] {
    const [, , lastDay] = dayOf(momentInChina(year, month + 1, 0));
    return range(1, lastDay).filter((day) => {
      const date = momentInChina(year, month, day);
      return date >= this.first && date <= this.last;
    });
  }
}

function range(from: number, to: number): number[] {
  return Array.from({ length: to - from + 1 }, (_, index) => from + index);
}

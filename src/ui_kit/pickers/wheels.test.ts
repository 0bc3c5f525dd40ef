import { expect, test } from "vitest";
import { isoDay } from "@/core/time";
import { Calendar } from "./Calendar";
import { WheelSelection } from "./WheelSelection";

const areas = [
  ["浙江", ["杭州", "宁波"]],
  ["四川", ["成都", "阿坝"]],
] as const;

test("selecting another province also selects its first city, even while both wheels turn", () => {
  const selection = new WheelSelection({
    columns: ([province = 0]) => [areas.map(([name]) => name), [...(areas[province]?.[1] ?? [])]],
  });
  selection.choose(1, 1);
  selection.choose(0, 1);
  expect(selection.chosen).toEqual([1, 0]);
  selection.pass(1, 1);
  selection.pass(0, 0);
  selection.settle();
  expect(selection.chosen).toEqual([0, 0]);
});

test("a date keeps its day if the month has it, and stays between the first and the last date", () => {
  const calendar = new Calendar(new Date(2026, 11, 10, 15), new Date(2028, 1, 20));
  const selection = new WheelSelection({
    columns: (rows) => calendar.columns(rows),
    initial: calendar.rowsOf(new Date(2027, 0, 31)),
    keepsRows: true,
  });
  const day = () => isoDay(calendar.dayAt(selection.chosen));
  expect(day()).toBe("2027-01-31");
  selection.choose(1, 1);
  expect(day()).toBe("2027-02-28");
  selection.choose(0, 0);
  expect(day()).toBe("2026-12-28");
  selection.choose(2, 0);
  expect(day()).toBe("2026-12-10");
  selection.choose(0, 2);
  expect(day()).toBe("2028-01-10");
  expect(selection.columns.map((rows) => rows.length)).toEqual([3, 2, 31]);
});

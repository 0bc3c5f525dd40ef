import { beforeEach, expect, test, vi } from "vitest";
import { Lifetime } from "@/core/Lifetime";
import { dialogText, openPages, pressInDialog } from "../../../../tests/screen";
import { success, worldAt } from "../../../../tests/world";
import { allocationPieSlices } from "./AllocationPieChart";
import type { ChartPoint } from "./ChartPoint";
import { performancePoints, seriesPoints } from "./chartPoints";
import { eventNear, FundLineChartState } from "./FundLineChartState";
import { isNearManagerChange } from "./ManagerTrendChart";
import { formatEstimateTime, marketClock } from "./marketTime";
import { PeriodSeries, performanceOf } from "./PeriodSeries";
import { returnLabel } from "./periods";

const world = worldAt(location.origin);
beforeEach(() => world.reset());

/** Returns `count` points. `events` contains the names of events by the index of their point. */
function points(count: number, events: Record<number, string> = {}): ChartPoint[] {
  return Array.from({ length: count }, (_, index) => ({
    time: new Date(2026, 0, 1 + index),
    y: 0.1,
    y1: 0,
    y2: 0,
    z: 0,
    label: events[index] ?? "",
    hasEvent: index in events,
    colour: "#AD71FC",
  }));
}

test("the first event of each known kind is named, and a point keeps its last event", () => {
  const event = (name: string, type: string) => ({ event: name, type });
  const { points: read, markers } = performancePoints({
    series: [
      { x: "2026-01-05", y: 0.1, y1: 0, y2: 0, eventPoints: [event("买入", "0"), event("分红", "4")] },
      { x: "2026-01-06", y: 0.2, y1: 0, y2: 0, eventPoints: [event("买入", "0")] },
      { x: "2026-01-07", y: 0.3, y1: 0, y2: 0, eventPoints: [event("折算", "9")] },
    ],
  });
  expect(read.map(({ label, colour, firstOfKind }) => [label, colour, firstOfKind])).toEqual([
    ["分红", "#FB7C19", true],
    ["买入", "#EF3C34", false],
    ["折算", "#EF3C34", false],
  ]);
  expect(markers.map(({ text, point }) => [text, point.time.getDate()])).toEqual([
    ["买入", 5],
    ["分红", 5],
    ["买入", 6],
    ["折算", 7],
  ]);
});

test.each([
  ["近三年", 3, 1096],
  ["近三年", 3, 1087],
  ["成立以来", 3, 700],
  ["近一年", 2, 366],
  ["成立以来", 4, 20],
])("a return is named %s if period %i has points over %i days", (name, period, days) => {
  expect(returnLabel(period, points(days))).toBe(name);
});

test("a day without a return keeps its events, but a fund without any return has no chart", () => {
  const day = { x: "2026-01-06", eventPoints: [{ event: "买入", type: "0" }] };
  const { points: read, markers } = performancePoints({ series: [{ x: "2026-01-05", y: 0.1 }, day] });
  expect([read.map(({ y, label }) => [y, label]), markers[0]?.point]).toEqual([
    [
      [0.1, ""],
      [undefined, "买入"],
    ],
    read[1],
  ]);
  expect(performancePoints({ series: [day] })).toEqual({ points: [], markers: [] });
});

test("each industry has a colour of its own", () => {
  const colours = allocationPieSlices(Array(19).fill({ name: "制造业", percent: 5 })).map(({ colour }) => colour);
  expect(new Set(colours).size).toBe(19);
});

test("the first three series are joined, and an invalid date is an error", () => {
  const line = (y: number) => ({ data: [{ x: "2026-01-05", y, z: 0 }] });
  expect(seriesPoints({ seriesList: [line(1), line(2), line(3), line(4)] }).map(({ y }) => y)).toEqual([1, 2, 3]);
  expect(() => seriesPoints({ seriesList: [{ data: [{ x: "soon", y: 1, z: 0 }] }] })).toThrow();
});

test.each([
  ["on the left before one on the right", 10, 5, [4, 6], 4],
  ["not more than four points away", 20, 10, [5, 15], -1],
  ["four points away", 20, 10, [14], 14],
  ["near the start only at the tapped point", 10, 1, [2], -1],
  ["near the end only at the tapped point", 10, 7, [6], -1],
  ["the tapped point itself", 10, 9, [9], 9],
])("a tap finds an event: %s", (_, count, tapped, events, found) => {
  expect(eventNear(points(count, Object.fromEntries(events.map((index) => [index, "买入"]))), tapped)).toBe(found);
});

test("the first tap on a change of managers shows its name, and the second opens a dialog", () => {
  const state = new FundLineChartState();
  const shown = points(30, { 10: "基金经理变更" });
  const managerTab = { fundArchiveManagerSet: [{ manager: { name: "温书言" } }] };
  const tap = (x: number) => state.tapPoint(shown, 10, { x, y: 50 }, managerTab);
  tap(100);
  expect(state.tapLabels.map(({ text }) => text)).toEqual(["基金经理变更 ﹥"]);
  tap(130.5);
  expect([state.tapLabels.length, dialogText()]).toEqual([1, ""]);
  state.zoom.magnify(2, 0.5);
  expect(state.tapLabels).toEqual([]);
  tap(100);
  expect(dialogText()).toBe("");
  tap(130);
  pressInDialog("历任基金经理");
  expect([dialogText(), openPages().at(-1)]).toEqual(["", "FundManagersPage"]);
});

test("a change of the period removes the names of tapped events, but a reload keeps them", () => {
  const state = new FundLineChartState();
  const shown = points(30, { 10: "分红" });
  state.showPoints(shown);
  state.tapPoint(shown, 10, { x: 0, y: 0 }, undefined);
  for (const count of [30, 0]) state.showPoints(points(count));
  expect(state.tapLabels).toHaveLength(1);
  state.showPoints(points(30));
  state.showPoints(points(60));
  expect(state.tapLabels).toEqual([]);
});

test.each([
  [40, 1, 11, true],
  [40, 1, 10, false],
  [40, 38, 29, true],
  [40, 38, 30, false],
  [60, 40, 30, false],
  [60, 20, 30, true],
])("of %i points with new managers at %i, a tap at %i opens the managers: %s", (count, change, tapped, leads) => {
  expect(isNearManagerChange(points(count, { [change]: "基金经理变更" }), tapped)).toBe(leads);
});

test("the points of the afternoon are shown with their real time", () => {
  const slot = (hours: number, minutes: number) => new Date(2026, 2, 18, hours, minutes);
  expect([slot(11, 30), slot(11, 31), slot(13, 30)].map(marketClock)).toEqual(["11:30", "13:01", "15:00"]);
  expect(formatEstimateTime(slot(13, 35))).toBe("03-18 15:05");
});

const reply = (y: number, name = "") =>
  success({ referenceSeriesName: name, series: Number.isNaN(y) ? [] : [{ x: "2026-01-05", y }] });

test("the period that was selected last is shown, whichever reply comes first", async () => {
  const series = new PeriodSeries({ life: new Lifetime(), load: performanceOf("000003") });
  await world.reply({ path: "/trade/accProfitSeries", held: true, body: reply(0.1) });
  const slow = series.choose(0);
  await vi.waitFor(async () => expect(await world.requests("/trade/accProfitSeries")).toHaveLength(1));
  await world.reply({ path: "/trade/accProfitSeries", body: reply(0.2, "中证500") });
  await series.choose(2);
  await world.settle();
  await slow;
  expect(series.inView).toMatchObject({ period: 2, referenceName: "中证500", points: [{ y: 0.2 }] });
});

test("a failure belongs to its period, and a period without points can keep the earlier points", async () => {
  const life = new Lifetime();
  const series = new PeriodSeries({ life, load: performanceOf("000003", { keepsLast: true }) });
  const choose = async (period: number, next: object) => {
    await world.reply({ path: "/trade/accProfitSeries", ...next });
    await series.choose(period);
  };
  const first = { period: 4, referenceName: "中证500" };
  await choose(4, { body: reply(0.1, "中证500") });
  await choose(1, { status: 500 });
  expect(series).toMatchObject({ hasFailed: true, inView: undefined });
  const slow = choose(2, { status: 500, held: true });
  await vi.waitFor(() => expect(series).toMatchObject({ hasFailed: false, period: 2, inView: first }));
  await world.settle();
  await slow;
  expect(series.hasFailed).toBe(true);
  await choose(4, { status: 500 });
  expect(series).toMatchObject({ hasFailed: false, inView: first });
  await choose(1, { body: reply(Number.NaN) });
  expect(series).toMatchObject({ hasFailed: false, period: 1, inView: first });
});

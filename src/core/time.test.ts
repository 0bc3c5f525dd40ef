import { afterEach, expect, test, vi } from "vitest";
import { currentTime, isoDay, learnTime, momentInChina, parseDateTime, timeStamp } from "./time";

afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllEnvs();
});

test.each(["America/New_York", "Asia/Shanghai", "Pacific/Kiritimati"])(
  "times are China's on a phone in the time zone %s",
  (zone) => {
    vi.stubEnv("TZ", zone);
    const moment = parseDateTime("2026-03-18 00:30:00");
    expect(moment).toEqual(new Date("2026-03-17T16:30:00Z"));
    expect(moment).toEqual(momentInChina(2026, 3, 18, 0, 30));
    expect([isoDay(moment as Date), timeStamp(moment as Date)]).toEqual(["2026-03-18", "2026-03-18 00:30:00"]);
  },
);

test("a reply corrects a clock that is certainly wrong, and no other", () => {
  vi.useFakeTimers({ toFake: ["Date"], now: Date.parse("2026-03-18T07:10:00.400Z") });
  const learnt = (time: string, { age, sentAgo = 200 }: { age?: string; sentAgo?: number } = {}) => {
    learnTime({ date: time && `Wed, 18 Mar 2026 ${time} GMT`, age }, Date.now() - sentAgo);
    return new Date(currentTime()).toISOString().slice(11, 23);
  };
  expect(learnt("06:58:00", { sentAgo: 9_000 })).toBe("06:58:10.000");
  expect(learnt("06:58:01")).toBe("06:58:02.200");
  expect(learnt("")).toBe("06:58:02.200");
  // Replies from a cache, first with their age and then without it.
  expect(learnt("06:48:01", { age: "600" })).toBe("06:58:02.200");
  expect(learnt("06:48:01")).toBe("06:58:02.200");
  expect(learnt("06:48:01")).toBe("06:58:02.200");
  expect(learnt("07:10:00")).toBe("07:10:00.000");
});

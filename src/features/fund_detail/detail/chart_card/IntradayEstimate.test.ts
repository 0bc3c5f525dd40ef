/*
 * Checks when intraday estimates are requested, who has consented to them and when they open their
 * tab, by running IntradayEstimate against a simulated back-end. Requests answer asynchronously,
 * so the tests poll for a state and then count the requests that the back-end has received. The
 * last two tests need no requests: they call the pure functions that decide the refresh times and
 * build the points of a day. The simulated world is shared, which is why it is reset to a trading
 * morning before each test.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { Lifetime } from "@/core/Lifetime";
import { transferData } from "@/core/store/preferences";
import { sessionStore } from "@/core/store/SessionStore";
import { setClocks, tradingMorning } from "../../../../../tests/clock";
import { passCaptcha } from "../../../../../tests/phone";
import { worldAt } from "../../../../../tests/world";
import { formatEstimateTime } from "../../charts/marketTime";
import { estimatePoints, isEstimateRefreshTime } from "./estimatePoints";
import { IntradayEstimate } from "./IntradayEstimate";

const world = worldAt(location.origin);

beforeEach(async () => {
  await world.reset(tradingMorning);
  await transferData.init();
  sessionStore.clear();
  // Consent is stored outside the estimate object, so without this a consent given in one test
  // would be found by the next, and hasConsent would no longer start as false.
  for (const key of ["login", "not_login"]) transferData.remove(`qlo_baseConfig_${key}_first_Estimate`);
});

function estimateOf(code: string) {
  const onFirstLive = vi.fn();
  return { estimate: new IntradayEstimate({ life: new Lifetime(), code, onFirstLive }), onFirstLive };
}

test("estimates are loaded once the user has agreed to see them, and only the first live ones open their tab", async () => {
  const { estimate, onFirstLive } = estimateOf("000003");
  estimate.show(true);
  expect(estimate.hasConsent).toBe(false);
  estimate.agree();
  await vi.waitFor(() => expect(estimate.latest?.estimatedNavUpdatable).toBe(true));
  await estimate.load();
  // The second load gives live estimates again, but MobX's when disposes of itself after its first
  // run, so the count stays at one.
  expect(onFirstLive).toHaveBeenCalledTimes(1);
  // A guest's consent is saved on the device, and agreeToEstimates returns before it reaches the
  // back-end.
  expect(await world.requests("/user/updateUserConfig")).toEqual([]);

  // The new object shares nothing with the first but the stored consent, so show alone has to
  // start the load. Loaded points number 246 at any time of day, so the test counts those that
  // have a value.
  const next = estimateOf("000003").estimate;
  next.show(true);
  await vi.waitFor(() => expect(next.points.filter(({ y }) => y !== undefined).length).toBeGreaterThan(50));
});

test("live estimates that needed a captcha open their tab too", async () => {
  const { estimate, onFirstLive } = estimateOf("000003");
  await world.reply({ path: "/market/fund/navEstimateLineChart", body: { code: "A0302" } });
  estimate.show(true);
  estimate.agree();
  await passCaptcha();
  await vi.waitFor(() => expect(onFirstLive).toHaveBeenCalledTimes(1));
});

test("the consent of a logged-in user is kept once the back-end has stored it", async () => {
  await world.change({ sessions: { one: 10001 } });
  sessionStore.setToken("one");
  const { estimate } = estimateOf("000003");
  // agree sets hasConsent at once, but the refused request leaves the stored consent unchanged.
  // The next show reads the store again and goes back to false.
  await world.reply({ path: "/user/updateUserConfig", status: 500 });
  estimate.agree();
  await vi.waitFor(() => expect(estimate.isAnswered).toBe(true));
  estimate.show(true);
  expect(estimate.hasConsent).toBe(false);
  estimate.agree();
  // agree doesn't wait for the consent to be stored, so show is repeated until it reads the saved
  // value.
  await vi.waitFor(() => {
    estimate.show(true);
    expect(estimate.hasConsent).toBe(true);
  });
});

test("estimates are reloaded while the exchanges are open, until a request fails", async () => {
  // Only the interval functions are faked: the reload timer moves by hand while timeouts and
  // requests run on.
  vi.useFakeTimers({ toFake: ["setInterval", "clearInterval"] });
  transferData.write("qlo_baseConfig_placement", '{"timerDuration":0}');
  const { estimate } = estimateOf("000003");
  const requests = async () => (await world.requests("/market/fund/navEstimateLineChart")).length;
  estimate.show(true);
  estimate.agree();
  estimate.follow();
  await vi.waitFor(() => expect(estimate.latest).toBeDefined());

  // The reload is due after 60 seconds: none has come at 59,000 ms, and the next 1,000 ms bring
  // the one that fails. After that, hasFailed makes the timer's callback skip its turn, so the
  // count stays at 2.
  vi.advanceTimersByTime(59_000);
  expect(await requests()).toBe(1);
  await world.reply({ path: "/market/fund/navEstimateLineChart", status: 500 });
  vi.advanceTimersByTime(1_000);
  await vi.waitFor(() => expect(estimate.hasFailed).toBe(true));
  vi.advanceTimersByTime(60_000);
  expect(await requests()).toBe(2);

  // A successful load by hand is the third request and clears the failure. What stops the next
  // reload is then the clock alone: 12:00 is 180 minutes before closing, inside the skipped range
  // from 121 to 209.
  await estimate.load();
  setClocks("2026-03-18T12:00:00+08:00");
  vi.advanceTimersByTime(60_000);
  expect(await requests()).toBe(3);
});

// The limits follow from whole minutes left until 15:00, rounded down. 11:30:00 leaves 210 and
// passes, 11:30:30 leaves 209 and doesn't; 12:59:00 leaves 121, 12:59:30 leaves 120 and passes;
// 14:59:30 leaves 0.
test.each([
  ["08:00:00", true],
  ["11:30:00", true],
  ["11:30:30", false],
  ["12:59:00", false],
  ["12:59:30", true],
  ["14:59:00", true],
  ["14:59:30", false],
  ["16:00:00", false],
])("at %s estimates are reloaded: %s", (time, isTime) => {
  // A date text without an offset is read as local time, whereas the closing time is fixed at
  // +08:00, so these cases need a local time zone of +08:00.
  expect(isEstimateRefreshTime(new Date(`2026-03-18T${time}`))).toBe(isTime);
});

test("a day has a point for every minute, and points in the future have no value", () => {
  // The first value is 0, which still counts as a value; only minutes 130 to 245, beyond the end
  // of the data, get undefined.
  const data = Array.from({ length: 130 }, (_, minute) => ({ x: "", y: minute / 100, z: 1.5 }));
  const points = estimatePoints({
    seriesList: [{ data }, { data: [] }],
    estimatedDateFull: "2026-03-17 15:00:00",
  } as never);
  expect([points.length, points.filter(({ y }) => y !== undefined).length]).toEqual([246, 130]);
  // The stored times run on without a lunch break, so point 121 holds 11:31. The formatter
  // accounts for the missing 90 minutes and shows 13:01.
  const times = [0, 120, 121].map((minute) => formatEstimateTime(points[minute]?.time as Date));
  expect(times).toEqual(["03-17 09:30", "03-17 11:30", "03-17 13:01"]);
  // No series at all means a day without estimates, but a series that lacks its data is an error,
  // which a loader can report as a failure.
  expect(estimatePoints({ seriesList: [] } as never)).toEqual([]);
  expect(() => estimatePoints({ seriesList: [{}] } as never)).toThrow();
});

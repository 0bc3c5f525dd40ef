import { beforeEach, expect, test, vi } from "vitest";
import { Lifetime } from "@/core/Lifetime";
import { SmsCodeSender } from "./SmsCodeSender";
import { type CountdownOptions, SmsCountdown } from "./SmsCountdown";
import { TypingPause } from "./TypingPause";

let life: Lifetime;

beforeEach(() => {
  vi.useFakeTimers();
  life = new Lifetime();
});

const asSheet: CountdownOptions = {
  firstTick: 59,
  countsAtOnce: true,
  label: (left) => (left > 0 ? `重新发送(${left})` : "重新发送"),
};

test.each<[string, CountdownOptions, string[], number]>([
  ["down from 58", {}, ["发送验证码", "已发送58s", "已发送1s", "重新发送"], 60],
  ["down from 59", { firstTick: 59 }, ["发送验证码", "已发送59s", "已发送2s", "已发送1s"], 61],
  ["with the caller's labels", asSheet, ["重新发送(60)", "重新发送(59)", "重新发送(2)", "重新发送(1)"], 61],
])("the countdown counts %s", (_, options, labels, secondsUntilFree) => {
  const countdown = new SmsCountdown(life, options);
  countdown.start();
  const seen = [0, 1, 57, 1].map((seconds) => {
    vi.advanceTimersByTime(seconds * 1000);
    return countdown.label;
  });
  expect(seen).toEqual(labels);
  vi.advanceTimersByTime((secondsUntilFree - 60) * 1000);
  expect(countdown.isRunning).toBe(true);
  vi.advanceTimersByTime(1000);
  expect([countdown.isRunning, countdown.label]).toEqual([false, "重新发送"]);
});

test("the countdown goes on while the user is in another app", () => {
  const countdown = new SmsCountdown(life);
  countdown.start();
  vi.setSystemTime(Date.now() + 40_000);
  vi.advanceTimersByTime(1000);
  expect(countdown.label).toBe("已发送18s");
});

test("only one code is requested at a time, even if the countdown ends during a request", async () => {
  const replies: ((sent: string | undefined) => void)[] = [];
  const request = vi.fn(() => new Promise<string | undefined>((resolve) => replies.push(resolve)));
  const sms = new SmsCodeSender({ life, request });
  sms.press();
  sms.press();
  expect(request).toHaveBeenCalledTimes(1);
  replies[0]?.("sent");
  await vi.advanceTimersByTimeAsync(0);
  expect([sms.hasSent, sms.isSending, sms.countdown.isRunning]).toEqual([true, false, true]);
  sms.press();
  expect(request).toHaveBeenCalledTimes(1);

  sms.send();
  vi.advanceTimersByTime(60_000);
  expect(sms.countdown.isRunning).toBe(false);
  sms.press();
  expect(request).toHaveBeenCalledTimes(2);
});

test("an action delayed by typing runs once, at the latest when the form is sent", () => {
  const action = vi.fn();
  const pause = new TypingPause(life, action);
  pause.restart();
  vi.advanceTimersByTime(400);
  pause.restart();
  vi.advanceTimersByTime(400);
  expect(action).toHaveBeenCalledTimes(0);
  pause.finish();
  vi.advanceTimersByTime(1000);
  pause.finish();
  expect(action).toHaveBeenCalledTimes(1);
});

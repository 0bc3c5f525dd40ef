import { expect, test, vi } from "vitest";
import { setCommonNativeMessageHandler } from "@/core/host/nativeEvents";
import { Lifetime } from "@/core/Lifetime";
import { askHost } from "./hostQuestions";

test("the link that opened the app is opened once, even if the main page is created several times", async () => {
  location.search = "?a=web&p=https%3A%2F%2Fexample.com";
  const heard: unknown[] = [];
  setCommonNativeMessageHandler(({ replyMap }) => heard.push(replyMap?.methodname));
  const links = async (tabs: Lifetime, time: number) => {
    askHost(tabs);
    await vi.advanceTimersByTimeAsync(time);
    tabs.end();
    return heard.filter((name) => name === "URLSchemes").length;
  };
  vi.useFakeTimers();
  expect(await links(new Lifetime(), 100)).toBe(0);
  expect(await links(new Lifetime(), 5_000)).toBe(1);
  expect(await links(new Lifetime(), 5_000)).toBe(1);
});

import { AppState, type AppStateStatus } from "react-native";
import { beforeEach, expect, test, vi } from "vitest";
import { eventBus } from "@/core/EventBus";
import { LoginStateEvent } from "@/core/events";
import { Lifetime } from "@/core/Lifetime";
import { sessionStore } from "@/core/store/SessionStore";
import { Loader } from "./Loader";
import { PagedLoader, type Portion } from "./PagedLoader";

type Answer = { resolve: (value: unknown) => void; reject: (error: Error) => void };
let answers: Answer[];
const request = vi.fn(() => new Promise<never>((resolve, reject) => answers.push({ resolve, reject } as Answer)));

/** The reply to the latest request. */
async function reply(value: unknown): Promise<void> {
  const answer = answers.pop();
  if (value instanceof Error) answer?.reject(value);
  else answer?.resolve(value);
  await new Promise((resolve) => setTimeout(resolve));
}

/** Those that were asked for. */
const pages = () => (request.mock.calls as unknown[][]).map(([page]) => page);

beforeEach(() => {
  answers = [];
  request.mockClear();
});

test("a reply for an earlier key, or after the page has closed, doesn't count", async () => {
  const life = new Lifetime();
  let code = "000001";
  const loader = new Loader<string>({ life, key: () => code, load: request });
  loader.load();
  code = "000002";
  await reply("first");
  expect(loader.status).toBe("loading");
  loader.load();
  await reply("second");
  loader.load();
  life.end();
  await reply("third");
  expect([loader.status, loader.value]).toEqual(["loaded", "second"]);
});

test("a reload that fails leaves what is there, and only the user's own is told", async () => {
  const onFailed = vi.fn();
  let period = "year";
  const loader = new Loader<string>({ life: new Lifetime(), key: () => period, load: request, onFailed });
  const told = async (way: "load" | "renew") => {
    onFailed.mockClear();
    loader[way]();
    await reply(new Error());
    return [onFailed.mock.calls.length, loader.status, loader.value];
  };
  expect(await told("renew")).toEqual([1, "failed", undefined]);
  loader.renew();
  await reply("points");
  expect(await told("renew")).toEqual([0, "loaded", "points"]);
  expect(await told("load")).toEqual([1, "loaded", "points"]);
  period = "month";
  expect(await told("renew")).toEqual([1, "failed", "points"]);
});

test("a login that expires meanwhile leaves no page loading for ever", async () => {
  const loader = new Loader<string>({ life: new Lifetime(), load: request });
  loader.load();
  sessionStore.clear();
  await reply("of the last user");
  expect([loader.status, loader.value]).toEqual(["loading", undefined]);
  sessionStore.clear();
  await reply(new Error("A0230"));
  expect(loader.status).toBe("failed");
});

test("a list goes on where it failed", async () => {
  const list = new PagedLoader<number>({ life: new Lifetime(), load: request as () => Promise<Portion<number>> });
  list.loadMore();
  await reply({ items: [1, 2], isLast: false });
  list.loadMore();
  list.loadMore();
  await reply(new Error());
  expect([list.rows, list.ending, pages()]).toEqual([[1, 2], "failed", [1, 2]]);
  list.loadMore();
  await reply({ items: [3], isLast: true });
  expect([list.rows, list.ending]).toEqual([[1, 2, 3], "end"]);
  list.refresh();
  await reply(new Error());
  expect([list.rows, list.ending]).toEqual([[1, 2, 3], "failed"]);
  list.loadMore();
  await reply({ items: [4], isLast: true });
  expect([list.rows, list.ending, pages().at(-1)]).toEqual([[4], "end", 1]);
});

test("what ages is renewed for whoever comes back after a while, and a list as far as he had it", async () => {
  const listen = vi.spyOn(AppState, "addEventListener");
  const list = new PagedLoader<number>({
    life: new Lifetime(),
    load: request as () => Promise<Portion<number>>,
    ages: true,
  });
  const turn = listen.mock.calls.at(-1)?.[1] as (state: AppStateStatus) => void;
  vi.useFakeTimers({ toFake: ["Date"], now: Date.now() });
  for (const items of [[1], [2], [3]]) {
    list.loadMore();
    await reply({ items, isLast: false });
  }
  const comeBackAfter = (seconds: number) => {
    turn("background");
    vi.setSystemTime(Date.now() + seconds * 1000);
    turn("active");
  };
  comeBackAfter(30);
  expect(pages()).toEqual([1, 2, 3]);
  comeBackAfter(90);
  for (const items of [[4], [5]]) await reply({ items, isLast: false });
  expect(list.rows).toEqual([1, 2, 3]);
  await reply({ items: [6], isLast: false });
  expect([list.rows, pages()]).toEqual([
    [4, 5, 6],
    [1, 2, 3, 1, 2, 3],
  ]);
  comeBackAfter(90);
  await reply(new Error());
  comeBackAfter(1);
  expect(pages()).toHaveLength(8);
  await reply(new Error());
  eventBus.fire(new LoginStateEvent("user_logon"));
  await vi.waitFor(() => expect(pages()).toHaveLength(9));
  for (const items of [[7], [8], [9]]) await reply({ items, isLast: false });
  comeBackAfter(1);
  expect([list.rows, pages().length]).toEqual([[7, 8, 9], 11]);
  vi.useRealTimers();
});

test("a list that is known to be empty tells no failure of a reload of its own", async () => {
  const onFailed = vi.fn();
  const load = request as () => Promise<Portion<number>>;
  const list = new PagedLoader<number>({ life: new Lifetime(), load, onFailed });
  const told = async (answer: unknown) => {
    onFailed.mockClear();
    list.renew();
    await reply(answer);
    return [onFailed.mock.calls.length, list.ending];
  };
  expect(await told(new Error())).toEqual([1, "failed"]);
  expect(await told({ items: [], isLast: true })).toEqual([0, "empty"]);
  expect(await told(new Error())).toEqual([0, "failed"]);
});

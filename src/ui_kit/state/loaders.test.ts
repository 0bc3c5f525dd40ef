import { AppState, type AppStateStatus } from "react-native";
import { beforeEach, expect, test, vi } from "vitest";
import { eventBus } from "@/core/EventBus";
import { LoginStateEvent } from "@/core/events";
import { Lifetime } from "@/core/Lifetime";
import { captchaAfter, formerCaptcha, passCaptcha } from "@/core/net/captcha";
import { ApiError, ReplyCode } from "@/core/net/envelope";
import { sessionStore } from "@/core/store/SessionStore";
import { Loader, MOMENT } from "./Loader";
import { PagedLoader, type Portion } from "./PagedLoader";

type Answer = { resolve: (value: unknown) => void; reject: (error: Error) => void };
let answers: Answer[];
const request = vi.fn(() => new Promise<never>((resolve, reject) => answers.push({ resolve, reject } as Answer)));

/** Replies to the latest request. */
async function reply(value: unknown): Promise<void> {
  const answer = answers.pop();
  if (value instanceof Error) answer?.reject(value);
  else answer?.resolve(value);
  await new Promise((resolve) => setTimeout(resolve));
}

/** Returns the numbers of the requested pages. */
const pages = () => (request.mock.calls as unknown[][]).map(([page]) => page);

beforeEach(() => {
  answers = [];
  request.mockClear();
});

test("a reply is ignored if the key has changed or the page has closed", async () => {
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

test("a failed reload keeps the old value, and shows a message only if the user has started it", async () => {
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
  expect(await told("renew")).toEqual([0, "failed", undefined]);
  loader.renew();
  await reply("points");
  expect(await told("renew")).toEqual([0, "loaded", "points"]);
  expect(await told("load")).toEqual([1, "loaded", "points"]);
  period = "month";
  expect(await told("renew")).toEqual([0, "failed", "points"]);
  loader.renew();
  expect(loader.status).toBe("failed");
  period = "year";
  loader.load();
  expect(loader.status).toBe("loaded");
  expect(await told("load")).toEqual([1, "loaded", "points"]);
});

type Options = { life: Lifetime; load: typeof request; onFailed: () => void };

test.each([
  [
    "a single value",
    (options: Options) => {
      const loader = new Loader<Portion<string>>(options);
      return { renew: loader.renew.bind(loader), shown: () => loader.value?.items ?? loader.status };
    },
  ],
  [
    "a list",
    (options: Options) => {
      const list = new PagedLoader<string>(options);
      return { renew: list.renew.bind(list), shown: () => (list.rows.length > 0 ? list.rows : list.ending) };
    },
  ],
])("old content that the user has changed disappears after a moment or a failure: %s", async (_, create) => {
  const onFailed = vi.fn();
  const { renew, shown } = create({ life: new Lifetime(), load: request, onFailed });
  const replyWith = (state: string) => reply({ items: [state], isLast: true });
  renew();
  await replyWith("old");
  renew({ isChanged: true });
  expect(shown()).toEqual(["old"]);
  await replyWith("new");
  expect(shown()).toEqual(["new"]);
  renew({ isChanged: true });
  await reply(new Error());
  renew();
  // The failure stays visible while the page itself retries.
  expect(shown()).toBe("failed");
  await replyWith("newer");
  vi.useFakeTimers();
  renew({ isChanged: true });
  // A second reload doesn't bring the old content back.
  renew();
  vi.advanceTimersByTime(MOMENT);
  expect(shown()).toBe("loading");
  vi.useRealTimers();
  await reply(new Error());
  expect([shown(), onFailed.mock.calls.length]).toEqual(["failed", 0]);
});

test("when the login ends during a request, the page repeats it as a guest", async () => {
  const loader = new Loader<string>({ life: new Lifetime(), load: request });
  loader.load();
  sessionStore.clear();
  await reply("data of the earlier user");
  expect([loader.status, loader.value]).toEqual(["loading", undefined]);
  sessionStore.clear();
  await reply(new Error("A0230"));
  expect(loader.status).toBe("loading");
  await reply("data for guests");
  expect([loader.status, loader.value]).toEqual(["loaded", "data for guests"]);
  loader.load();
  sessionStore.clear();
  await reply(new Error("A0230"));
  await reply(new Error("A0230"));
  expect(loader.error).toBeDefined();
  expect(answers).toEqual([]);
});

test("a failed loader retries on the next return to the app and on the next login", async () => {
  const listen = vi.spyOn(AppState, "addEventListener");
  const loader = new Loader<string>({ life: new Lifetime(), load: request });
  const turn = listen.mock.calls.at(-1)?.[1] as (state: AppStateStatus) => void;
  const returnToApp = async () => {
    turn("background");
    turn("active");
    await new Promise((resolve) => setTimeout(resolve));
  };
  loader.load();
  await reply(new Error());
  await returnToApp();
  expect(request).toHaveBeenCalledTimes(2);
  await reply(new ApiError({ code: ReplyCode.captchaNeeded, message: "" }));
  await returnToApp();
  expect(request).toHaveBeenCalledTimes(2);
  eventBus.fire(new LoginStateEvent("user_logon"));
  await vi.waitFor(() => expect(request).toHaveBeenCalledTimes(3));
  await reply("value");
  eventBus.fire(new LoginStateEvent("user_logon"));
  await returnToApp();
  expect([loader.value, request.mock.calls.length]).toEqual(["value", 3]);
});

test("a list retries from the page that has failed", async () => {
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
  list.renew();
  for (const items of [[1, 2], [3]]) await reply({ items, isLast: false });
  expect(list.rows).toEqual([1, 2, 3]);
  list.refresh();
  await reply(new Error());
  list.loadMore();
  await reply({ items: [4], isLast: true });
  expect([list.rows, list.ending, pages().at(-1)]).toEqual([[4], "end", 1]);
});

test("the user's own retry replaces the list's, and reloads rows that the user has changed", async () => {
  const list = new PagedLoader<number>({ life: new Lifetime(), load: request as () => Promise<Portion<number>> });
  list.loadMore();
  await reply({ items: [1], isLast: false });
  list.loadMore();
  await reply(new Error());
  list.renew({ isChanged: true });
  expect(list.ending).toBe("failed");
  list.loadMore();
  expect(list.ending).toBe("loading");
  for (const items of [[2], [3]]) await reply({ items, isLast: items.includes(3) });
  expect([list.rows, pages()]).toEqual([
    [2, 3],
    [1, 2, 1, 1, 2],
  ]);
});

test("beneath a captcha, a page without content shows a failure, and goes on loading when the captcha is passed", async () => {
  const list = new PagedLoader<number>({ life: new Lifetime(), load: request as () => Promise<Portion<number>> });
  const loader = new Loader<string>({ life: new Lifetime(), load: request });
  const shown = () => [list.ending, loader.status];
  list.refresh();
  loader.load();
  expect(shown()).toEqual(["loading", "loading"]);
  captchaAfter(formerCaptcha());
  expect(shown()).toEqual(["failed", "failed"]);
  await reply("value");
  expect(shown()).toEqual(["failed", "loaded"]);
  passCaptcha("t|r");
  expect(shown()).toEqual(["loading", "loaded"]);
});

test("when the user reaches the end of a list during its reload, the next page is loaded too", async () => {
  const list = new PagedLoader<number>({ life: new Lifetime(), load: request as () => Promise<Portion<number>> });
  list.loadMore();
  await reply({ items: [1], isLast: false });
  list.renew();
  list.loadMore();
  list.loadMore();
  for (const items of [[1], [2]]) await reply({ items, isLast: false });
  expect([list.rows, list.isLoading, pages()]).toEqual([[1, 2], false, [1, 1, 2]]);
  // The next page is also loaded after a failed reload, because nothing else would request it.
  list.renew();
  await reply(new Error());
  list.loadMore();
  for (const items of [[1], [2], [3]]) await reply({ items, isLast: false });
  expect(list.rows).toEqual([1, 2, 3]);
});

test("a list with `ages` reloads all of its pages when the user returns after a while", async () => {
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
  await vi.waitFor(() => expect(pages()).toHaveLength(8));
  await reply(new Error());
  eventBus.fire(new LoginStateEvent("user_logon"));
  await vi.waitFor(() => expect(pages()).toHaveLength(9));
  for (const items of [[7], [8], [9]]) await reply({ items, isLast: false });
  comeBackAfter(1);
  expect([list.rows, pages().length]).toEqual([[7, 8, 9], 11]);
  vi.useRealTimers();
});

test("an empty list shows no message if a reload by the page itself fails", async () => {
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

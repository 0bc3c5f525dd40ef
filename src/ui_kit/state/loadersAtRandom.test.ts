import { AppState, type AppStateStatus } from "react-native";
import { expect, vi } from "vitest";
import { eventBus } from "@/core/EventBus";
import { LoginStateEvent } from "@/core/events";
import { Lifetime } from "@/core/Lifetime";
import { captchaAfter, formerCaptcha, giveUpCaptcha, passCaptcha } from "@/core/net/captcha";
import { ApiError, ReplyCode } from "@/core/net/envelope";
import { sessionStore } from "@/core/store/SessionStore";
import { type Random, settled, testAtRandom } from "../../../tests/random";
import "../../../tests/screen";
import { Loader } from "./Loader";
import { PagedLoader, type Portion } from "./PagedLoader";

/** A request that waits for its reply. */
interface Pending {
  content: Portion<string>;
  /** The session in which the request was sent. */
  generation: number;
  resolve: (content: Portion<string>) => void;
  reject: (error: Error) => void;
}

interface Subject {
  /** The user presses 重新加载, or comes to the end of a list. */
  press: () => unknown;
  reload: () => unknown;
  renew: (options?: { isChanged: boolean }) => unknown;
  error: () => Error | undefined;
  /** Returns the newest content on the screen, "loading" for a spinner, or "failed". */
  shown: () => string;
}

type Options = { life: Lifetime; ages: boolean };
type Load = (page: number) => Promise<Portion<string>>;

function singleValue(options: Options, load: Load): Subject {
  const loader = new Loader({ ...options, load: () => load(1) });
  return {
    press: () => loader.load(),
    reload: () => loader.load(),
    renew: (how) => loader.renew(how),
    error: () => loader.error,
    shown: () => (loader.status === "failed" ? "failed" : (loader.value?.items[0] ?? loader.status)),
  };
}

function listOfTwoPages(options: Options, load: Load): Subject {
  const loader = new PagedLoader({ ...options, load });
  return {
    press: () => loader.loadMore(),
    reload: () => loader.refresh(),
    renew: (how) => loader.renew(how),
    error: () => loader.error,
    shown: () => loader.rows[0] ?? loader.ending,
  };
}

async function play(create: typeof singleValue, random: Random, steps: string[]): Promise<void> {
  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout", "Date"], now: Date.now() });
  const life = new Lifetime();
  /** The first rows of replies to requests of earlier sessions. */
  const outdated: string[] = [];
  let pending: Pending[] = [];
  let version = 1;
  let requests = 0;
  const listen = vi.spyOn(AppState, "addEventListener");
  const { press, reload, renew, error, shown } = create({ life, ages: true }, (page) => {
    const content = { items: [`version ${version}, request ${++requests}`], isLast: page === 2 };
    const { generation } = sessionStore;
    return new Promise((resolve, reject) => pending.push({ content, generation, resolve, reject }));
  });
  const turn = listen.mock.calls[0]?.[1] as (state: AppStateStatus) => void;
  listen.mockRestore();

  const comeBackAfter = (seconds: number) => {
    turn("background");
    vi.setSystemTime(Date.now() + seconds * 1000);
    turn("active");
  };
  const succeed = () => {
    const request = random.pick(pending);
    if (!request) return;
    pending = pending.filter((other) => other !== request);
    if (request.generation !== sessionStore.generation) outdated.push(...request.content.items);
    request.resolve(request.content);
  };
  const fail = (code: string, request = pending.shift()) => request?.reject(new ApiError({ code, message: "" }));
  /** The request waits until the user has passed the captcha, and fails if they close it. */
  const demandCaptcha = () => {
    const request = pending.shift();
    if (!request) return;
    captchaAfter(formerCaptcha()).isPassed.then((isPassed) => {
      if (isPassed) pending.push(request);
      else fail(ReplyCode.captchaNeeded, request);
    });
  };
  const expireLogin = () => {
    sessionStore.clear();
    fail(ReplyCode.sessionExpired);
  };
  const acts = {
    "The user presses 重新加载": press,
    "The user reloads": reload,
    "The page reloads": () => renew(),
    "The user changes the content": () => {
      version++;
      renew({ isChanged: true });
    },
    "A reply comes": succeed,
    "A request fails": () => fail(ReplyCode.noReply),
    "A request needs a captcha": demandCaptcha,
    "The login expires": expireLogin,
    "The user passes the captcha": () => passCaptcha("t|r"),
    "The user closes the captcha": giveUpCaptcha,
    "The user logs in": () => {
      sessionStore.setToken("token");
      eventBus.fire(new LoginStateEvent("user_logon"));
    },
    "The user comes back soon": () => comeBackAfter(3),
    "The user comes back after two minutes": () => comeBackAfter(120),
    "Half a second passes": () => vi.advanceTimersByTime(600),
  };
  const act = async (name: keyof typeof acts) => {
    // Whoever can act has closed the captcha, because it covers the app.
    if (/user (presses|reloads|changes|logs)/.test(name)) {
      giveUpCaptcha();
      await settled();
      vi.advanceTimersByTime(1);
    }
    const [before, failure] = [shown(), error() as ApiError | undefined];
    const mustRetry = /logs in|comes back|presses/.test(name) && failure && failure.code !== ReplyCode.captchaNeeded;
    acts[name]();
    await settled();
    steps.push(`${name}: ${shown()}, ${pending.length} requests`);
    if (mustRetry || shown() === "loading") expect(pending, "a request is missing").not.toEqual([]);
    if (name.includes("重新加载") && before === "failed") expect(shown(), "重新加载 does nothing").not.toBe("failed");
    if (name === "Half a second passes" && !["loading", "failed"].includes(shown()))
      expect(shown(), "content stays that the user has changed").toContain(`version ${version},`);
    expect(outdated, "a reply to an earlier session is shown").not.toContain(shown());
  };
  const replyToAll = async () => {
    while (pending.length > 0) await act("A reply comes");
    if (!error()) expect(shown(), "the content is outdated").toContain(`version ${version},`);
  };

  await act("The user reloads");
  const names = Object.keys(acts) as (keyof typeof acts)[];
  for (let i = 0; i < 12; i++) await act(random.pick(names));
  await act("Half a second passes");
  await act("The user passes the captcha");
  await replyToAll();
  await act("The user comes back after two minutes");
  await replyToAll();

  requests = 0;
  reload();
  while (pending.length > 0) {
    await act("The login expires");
    expect(requests, "requests without end").toBeLessThan(10);
  }
  life.end();
}

for (const create of [singleValue, listOfTwoPages])
  testAtRandom(`a loader recovers from everything: ${create.name}`, 400, (random, steps) =>
    play(create, random, steps),
  );

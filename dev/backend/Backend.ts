import { currentTime, setClock } from "./clock";
import { type Answer, type Call, type Endpoints, Refusal } from "./endpoint";
import { registerLogs } from "./endpoints/logs";
import { registerMarket } from "./endpoints/market";
import { registerSites } from "./endpoints/sites";
import { registerTrade } from "./endpoints/trade";
import { registerUserCentre } from "./endpoints/user";
import type { HttpExchange } from "./HttpExchange";
import { createWorld } from "./seed/createWorld";
import { userOf } from "./sessions";
import type { World } from "./world/World";

/** The simulated back-end: all endpoints, and the `World` that holds their data. */
export class Backend {
  world: World = createWorld();
  private beganAt = currentTime();
  private answers = new Map<string, Answer>();

  constructor() {
    const endpoints: Endpoints = {
      get: (path, answer) => this.answers.set(`GET ${path}`, answer),
      post: (path, answer) => this.answers.set(`POST ${path}`, answer),
    };
    registerUserCentre(endpoints);
    registerMarket(endpoints);
    registerTrade(endpoints);
    registerLogs(endpoints);
    registerSites(endpoints);
  }

  /** Restores the initial data, and sets the simulated time to `clock`. `null` stands for this machine's time. */
  reset(clock: unknown = null): void {
    this.beganAt = setClock(clock);
    this.world = createWorld();
  }

  /** Merges a JSON object into the data. `null` deletes a key; `clock` sets the time. */
  merge({ clock, ...changes }: { clock?: unknown }): void {
    if (clock !== undefined) this.moveTo(clock);
    mergeInto(this.world as unknown as Record<string, unknown>, changes);
  }

  /** Sets the clock. If the time is before the last reset, the initial data is created again, as of this time. */
  private moveTo(clock: unknown): void {
    if (setClock(clock) >= this.beganAt) return;
    const { sessions } = this.world;
    this.reset(clock);
    this.world.sessions = sessions;
  }

  async answer(exchange: HttpExchange): Promise<void> {
    const path = exchange.path.slice("/api".length);
    const answer = this.answers.get(`${exchange.method} ${path}`);
    if (!answer) {
      console.warn(`The back-end has no ${exchange.method} ${path}`);
      return exchange.send(404, { error: `No ${exchange.method} ${path}` });
    }
    const { world } = this;
    const token = String(exchange.headers.authorization ?? "");
    const json = await exchange.json();
    const call: Call = {
      world,
      method: exchange.method,
      params: Object.fromEntries(exchange.query),
      query: exchange.query,
      body: typeof json === "object" && json !== null ? (json as Record<string, unknown>) : {},
      token,
      get user() {
        return userOf(world, token);
      },
      exchange,
      origin: `http://${exchange.headers.host}`,
      replyHeaders: {},
    };
    exchange.send(200, withOrigin(await envelope(answer, call), exchange), {
      "Content-Type": "application/json; charset=utf-8",
      ...call.replyHeaders,
    });
  }
}

/** Adds the server's name to addresses such as "/files/…", which are stored without a name. */
function withOrigin(reply: object, { headers }: HttpExchange): string {
  return JSON.stringify(reply).replace(/"\/(files|sites)\//g, `"http://${headers.host}/$1/`);
}

async function envelope(answer: Answer, call: Call): Promise<object> {
  try {
    const data = await answer(call);
    return { code: "00000", debug: "", msg: "", level: 0, data: data ?? null };
  } catch (refusal) {
    if (!(refusal instanceof Refusal)) throw refusal;
    const { code, msg, more } = refusal;
    return { code, debug: "", msg, level: more.level ?? 0, data: more.data ?? null };
  }
}

function mergeInto(target: Record<string, unknown>, changes: Record<string, unknown>): void {
  for (const [key, value] of Object.entries(changes)) {
    const current = target[key];
    if (key === "__proto__") continue;
    if (value === null) delete target[key];
    else if (isMap(value) && isMap(current)) mergeInto(current, value);
    else target[key] = value;
  }
}

function isMap(value: unknown): value is Record<string, unknown> {
  return typeof value === "object" && value !== null && !Array.isArray(value);
}

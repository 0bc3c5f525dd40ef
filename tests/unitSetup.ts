import { createServer } from "node:http";
import type { AddressInfo } from "node:net";
import { configure } from "mobx";
import { afterAll, afterEach, vi } from "vitest";
import { outsideWorld } from "../dev/server/outsideWorld";
import { Lifetime } from "../src/core/Lifetime";
import { setClocks, tradingMorning } from "./clock";

setClocks(tradingMorning);
const { Date: morningDate } = globalThis;

/** Each test file has an outside world of its own, and what a browser has beside it. */
const server = createServer(outsideWorld((_, response) => response.writeHead(404).end()));
await new Promise<void>((resolve) => server.listen(0, "127.0.0.1", resolve));
const origin = `http://127.0.0.1:${(server.address() as AddressInfo).port}`;
afterAll(() => {
  server.closeAllConnections();
  server.close();
});

const stored = new Map<string, string>();
Object.assign(globalThis, {
  window: globalThis,
  location: new URL(origin),
  requestAnimationFrame: (draw: () => void) => setTimeout(draw),
  cancelAnimationFrame: clearTimeout,
  localStorage: {
    getItem: (key: string) => stored.get(key) ?? null,
    setItem: (key: string, value: string) => stored.set(key, value),
    removeItem: (key: string) => stored.delete(key),
  },
});

configure({ enforceActions: "never" });

// What a test waits for comes late on a busy machine.
const { waitFor } = vi;
vi.waitFor = (callback, options = 15_000) => waitFor(callback, options);

/** What tests have begun: pages that nobody closed, and requests without an answer yet. */
const lives = new Set<Lifetime>();
let requests = 0;
const { add } = Lifetime.prototype;
Lifetime.prototype.add = function (ending) {
  lives.add(this);
  return add.call(this, ending);
};
server.on("request", ({ url = "" }, response) => {
  if (!url.startsWith("/api/")) return;
  requests++;
  response.on("close", () => requests--);
});

// It ends with its test, or it would take the answers that are meant for the next one.
afterEach(async () => {
  vi.useRealTimers();
  vi.restoreAllMocks();
  globalThis.Date = morningDate;
  for (const life of lives) life.end();
  lives.clear();
  // What was sent last has arrived when this has.
  do await fetch(`${origin}/dev/settle`, { method: "POST" });
  while (requests > 0);
});

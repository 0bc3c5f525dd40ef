import { createServer } from "node:http";
import type { AddressInfo } from "node:net";
import { configure } from "mobx";
import { Keyboard } from "react-native";
import { afterAll, afterEach, vi } from "vitest";
import { outsideWorld } from "../dev/server/outsideWorld";
import { Lifetime } from "../src/core/Lifetime";
import { setClocks, tradingMorning } from "./clock";

setClocks(tradingMorning);
const { Date: morningDate } = globalThis;

/** Each test file has simulated servers of its own. */
const server = createServer(outsideWorld((_, response) => response.writeHead(404).end()));
await new Promise<void>((resolve) => server.listen(0, "127.0.0.1", resolve));
const origin = `http://127.0.0.1:${(server.address() as AddressInfo).port}`;
afterAll(() => {
  server.closeAllConnections();
  server.close();
});

// The parts of a browser that the app needs.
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

// React Native's own function looks for the focused input in the browser's `document`, which Node.js doesn't have.
Keyboard.dismiss = () => {};

configure({ enforceActions: "never" });

// The usual limit of one second is too short on a busy machine.
const { waitFor } = vi;
vi.waitFor = (callback, options = 15_000) => waitFor(callback, options);

/** What tests may leave behind: pages that are still open, and requests without a reply. */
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

// Ends the test's pages and waits for its requests. Otherwise they could take the replies meant for the next test.
afterEach(async () => {
  vi.useRealTimers();
  vi.restoreAllMocks();
  for (const life of lives) life.end();
  lives.clear();
  // This request sends all held replies. Earlier requests arrive before it, so `requests` then counts them all.
  do await fetch(`${origin}/dev/settle`, { method: "POST" });
  while (requests > 0);
  // The app takes the time from the date of each reply. So the clock goes back only after the test's last reply.
  globalThis.Date = morningDate;
});

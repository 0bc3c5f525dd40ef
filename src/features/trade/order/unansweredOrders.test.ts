/*
 * Checks what `unansweredOrders` remembers after an order ends without a reply, with success or
 * with a refusal. `end` plays one order through `submit` with a chosen ending, and `find` then
 * tells which funds are in doubt and whether the old serial number may be reused. Storage belongs
 * to the logged-in user and entries age with the clock, so some tests change the user or the time
 * between these two steps.
 */
import { beforeEach, expect, test } from "vitest";
import { newSerialNumber } from "@/api/trade/serialNumber";
import { TradeChange } from "@/core/events";
import { ApiError } from "@/core/net/envelope";
import { transferData } from "@/core/store/preferences";
import { sessionStore } from "@/core/store/SessionStore";
import { setClocks } from "../../../../tests/clock";
import { investorAtHome, logInAs } from "../../../../tests/investor";
import { worldAt } from "../../../../tests/world";
import { unansweredOrders } from "./unansweredOrders";

const world = worldAt(location.origin);
const { purchased, sold } = TradeChange;
/**
 * Stands for a plain refusal, one that asks for neither an SMS code nor a captcha.
 */
const expired = new ApiError({ code: "A0230", message: "" });

/** Returns an order for `amount` of each fund. Blanks separate the `codes`. */
function orderOf(change: TradeChange, codes: string, amount: number) {
  // "A B" gives two funds and so two keys. `amount` is part of `request` alone, so another amount
  // still finds the order but rules out its number.
  return { change, identity: { funds: codes.split(" ").map((code) => ({ code })), request: { codes, amount } } };
}

type Order = ReturnType<typeof orderOf>;

/**
 * Without `outcome` the order succeeds. To play a repetition, pass the number that the lost order
 * returned; by default each call gets a new one.
 */
async function end(order: Order, outcome?: unknown, serialNumber = newSerialNumber()): Promise<string> {
  const answer = async () => {
    if (outcome) throw outcome;
  };
  await unansweredOrders.submit(order, { serialNumber }, answer).catch(() => {});
  return serialNumber;
}

/**
 * A plain `Error` is no refusal, so the order stays remembered.
 */
const lose = (order: Order) => end(order, new Error("no answer"));
const fundsInDoubt = (order: Order) => unansweredOrders.find(order)?.funds.map(({ code }) => code);

beforeEach(async () => {
  await investorAtHome(world);
  await logInAs("13800000001");
});

test.each<[string, Order, string[] | undefined]>([
  ["the same purchase", orderOf(purchased, "A B", 100), ["A", "B"]],
  ["a purchase of A for another amount", orderOf(purchased, "A", 200), ["A"]],
  ["a purchase of B and C", orderOf(purchased, "B C", 100), ["B"]],
  ["a purchase of C alone", orderOf(purchased, "C", 100), undefined],
  ["a sale of A and B", orderOf(sold, "A B", 100), undefined],
])(
  "after a lost purchase of A and B, the funds that may be ordered twice are found for %s",
  async (_, order, funds) => {
    const lost = await lose(orderOf(purchased, "A B", 100));
    expect(fundsInDoubt(order)).toEqual(funds);
    const isSame = funds?.length === 2;
    expect(unansweredOrders.find(order)?.reusableNumber).toBe(isSame ? lost : undefined);
  },
);

test.each([
  ["done", undefined],
  ["refused", expired],
])(
  "a lost order for a fund is forgotten after a later order for this fund, even if the later one was %s",
  async (_, outcome) => {
    // Stores A and B under one number. The later order for A then replaces and removes the entry
    // of A, which leaves B.
    await lose(orderOf(purchased, "A B", 100));
    await end(orderOf(purchased, "A", 200), outcome);
    expect(fundsInDoubt(orderOf(purchased, "A B", 100))).toEqual(["B"]);
    expect(unansweredOrders.find(orderOf(purchased, "A B", 100))?.reusableNumber).toBeUndefined();
  },
);

// The last column says whether the lost number may still be used. A captcha leaves it valid, while
// `expired` blanks the stored `request`.
test.each([
  ["needs an SMS code", new ApiError({ code: "A1357", message: "" }), undefined, false],
  ["needs a captcha", new ApiError({ code: "A0302", message: "" }), ["A"], true],
  ["is refused for another reason", expired, ["A"], false],
])("what is remembered of a lost order if its repetition %s", async (_, refusal, funds, canGoOn) => {
  const order = orderOf(purchased, "A", 100);
  const serialNumber = await lose(order);
  await end(order, refusal, serialNumber);
  expect(fundsInDoubt(order)).toEqual(funds);
  expect(unansweredOrders.find(order)?.reusableNumber === serialNumber).toBe(canGoOn);
});

test("a lost order stays remembered if its repetition is refused, even after the session has ended, but needs a new number", async () => {
  const [lost, refused] = [orderOf(sold, "A", 100), orderOf(sold, "B", 100)];
  const serialNumber = await lose(lost);
  const { user, token } = sessionStore;
  // Both calls run up to their first `await` before the session is cleared. `submit` has by then
  // fixed the user's storage key, so the late refusals still change that user's entries.
  const answers = [end(lost, expired, serialNumber), end(refused, expired)];
  sessionStore.clear();
  await Promise.all(answers);
  expect(fundsInDoubt(lost)).toBeUndefined();
  sessionStore.setToken(token ?? "");
  if (user) sessionStore.setUser(user);
  expect([lost, refused].map(fundsInDoubt)).toEqual([["A"], undefined]);
  expect(unansweredOrders.find(lost)?.reusableNumber).toBeUndefined();
});

test("a lost order from Friday is remembered on Monday, for this user alone, and forgotten after 12 days", async () => {
  setClocks("2026-03-20T14:58:00+08:00");
  const order = orderOf(purchased, "A", 100);
  await lose(order);
  setClocks("2026-03-23T10:00:00+08:00");
  expect(fundsInDoubt(order)).toEqual(["A"]);
  await logInAs("13800000015");
  expect(fundsInDoubt(order)).toBeUndefined();
  await logInAs("13800000001");
  // The limit of 12 days ran out on 04-01 at 14:58.
  setClocks("2026-04-02T10:00:00+08:00");
  expect(fundsInDoubt(order)).toBeUndefined();
});

test("data that an earlier version of the app has stored are ignored", async () => {
  // This entry is a string without a `serialNumber`, so `timeOf` falls back to 1970 and `read`
  // drops it as too old.
  transferData.write(`qlo-unanswered-orders-${sessionStore.uid}`, { ab12: "2026-03-18 10:29:00.120" });
  const order = orderOf(purchased, "A", 100);
  expect(fundsInDoubt(order)).toBeUndefined();
  await lose(order);
  expect(fundsInDoubt(order)).toEqual(["A"]);
});

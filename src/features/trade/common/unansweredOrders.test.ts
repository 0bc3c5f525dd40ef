import { beforeEach, expect, test } from "vitest";
import { newSerialNumber } from "@/api/trade/serialNumber";
import { ApiError } from "@/core/net/envelope";
import { sessionStore } from "@/core/store/SessionStore";
import { setClocks } from "../../../../tests/clock";
import { investorAtHome } from "../../../../tests/investor";
import { worldAt } from "../../../../tests/world";
import { unansweredOrders } from "./unansweredOrders";

const world = worldAt(location.origin);
let serialNumber: string;
const lose = (order: string) => unansweredOrders.keep(order, serialNumber, Promise.reject(new Error())).catch(() => {});

beforeEach(async () => {
  await investorAtHome(world);
  serialNumber = newSerialNumber();
});

test("an order is lost when no answer has come, and remembered for a day", async () => {
  const lost = lose("order");
  expect(unansweredOrders.find("order")).toBeUndefined();
  await lost;
  expect(unansweredOrders.find("order")).toBe(serialNumber);
  setClocks("2026-03-19T10:31:00+08:00");
  expect(unansweredOrders.find("order")).toBeUndefined();
});

test("a refusal is the answer to this try alone, also when it ends the session", async () => {
  const { user } = sessionStore;
  const expired = Promise.reject(new ApiError({ code: "A0230", message: "" }));
  await lose("lost");
  const refusals = ["lost", "refused"].map((order) => unansweredOrders.keep(order, newSerialNumber(), expired));
  sessionStore.clear();
  await Promise.allSettled(refusals);
  Object.assign(sessionStore, { user });
  expect(["lost", "refused"].map(unansweredOrders.find)).toEqual([serialNumber, undefined]);
});

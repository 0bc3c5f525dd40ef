/*
 * Checks, through the app's own API classes, how moving the back-end's clock changes orders and
 * net values. The setup resets the world and logs in, because `newestOrder` reads the orders of
 * the session's user.
 */
import { beforeEach, expect, test } from "vitest";
import { MarketApi } from "@/api/market/MarketApi";
import { TradeApi } from "@/api/trade/TradeApi";
import { transferData } from "@/core/store/preferences";
import { sessionStore } from "@/core/store/SessionStore";
import { worldAt } from "../../tests/world";

const world = worldAt(location.origin);

beforeEach(async () => {
  await transferData.init();
  await world.reset();
  await world.change({ sessions: { "session-of-10001": 10001 } });
  sessionStore.setToken("session-of-10001");
});

async function newestOrder() {
  const { orderList: [newest] = [] } = await TradeApi.getOrderList({ fundCode: "", salerType: "1", pageNum: 1 });
  return { day: newest?.tradeDate?.slice(0, 10), state: newest?.state };
}

test("setting the clock forwards confirms earlier orders, and setting it back starts again at that time", async () => {
  expect(await newestOrder()).toEqual({ day: "2026-03-18", state: "待确认" });

  await world.change({ clock: "2026-03-19T09:00:00+08:00" });
  expect(await newestOrder()).toEqual({ day: "2026-03-18", state: "交易成功" });

  // This time is before the last reset, so the back-end creates its data anew. It carries the
  // sessions over, so the token from the setup still works.
  await world.change({ clock: "2025-11-12T22:00:00+08:00" });
  expect(await newestOrder()).toEqual({ day: "2025-11-12", state: "待确认" });
  expect((await MarketApi.getNavHistory("000003", 1))[0]?.stage).toBe("2025-11-11");

  // `setClock` throws before it changes the lead, so a bad time leaves the clock alone.
  await expect(world.change({ clock: "tomorrow" })).rejects.toThrow();
  await world.change({ clock: null });
  expect((await MarketApi.getNavHistory("000003", 1))[0]?.stage).toBe("2026-03-17");
});

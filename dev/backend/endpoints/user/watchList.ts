import { now } from "../../calendar";
import { type Call, type Endpoints, Refusal } from "../../endpoint";
import { fundFigures } from "../../funds/figures";
import { fundsOf } from "../../funds/funds";
import { traderIfAny } from "../../trading/trader";
import type { WatchList } from "../../world/User";

export function registerWatchList({ get, post }: Endpoints): void {
  get("/retail/watchList", watchListOf);

  // Rejects a list that isn't newer than the stored one, because another device has changed the list since.
  post("/retail/watchlist/update", (call) => {
    const { user, body } = call;
    const version = Number(body.version);
    if (version <= user.watchList.version) {
      throw new Refusal("A0820", "自选列表已在其他设备更新", { data: watchListOf(call) });
    }
    const items = body.watchItems as WatchList["items"];
    const takenOff = heldFunds(call).filter((held) => !items.some(({ code }) => code === held));
    user.watchList = { version, updatedAt: now(), items, takenOff };
    return watchListOf(call);
  });

  post("/retail/subscriber/openSubscriber", ({ user, body }) => {
    const code = String(body.productCode);
    if (!user.reminders.includes(code)) user.reminders.push(code);
    return "success";
  });
}

/** Returns the watch list. It includes the funds that the user holds, unless they have removed them from the list. */
function watchListOf(call: Call) {
  const { world, user } = call;
  const { version, updatedAt, items, takenOff = [] } = user.watchList;
  const held = heldFunds(call);
  const watched = items.map(({ code }) => code);
  const unwatched = held.filter((code) => !takenOff.includes(code));
  return {
    category: "_fund",
    version,
    updateDate: updatedAt,
    hideRealtimeNav: false,
    userWatchList: fundsOf(world.funds, [...new Set([...watched, ...unwatched])]).map((fund) => ({
      ...fundFigures(fund),
      userHolding: held.includes(fund.code),
    })),
  };
}

function heldFunds(call: Call): string[] {
  return [...(traderIfAny(call)?.ledger.heldCodes() ?? [])];
}

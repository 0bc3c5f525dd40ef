import { now } from "../../calendar";
import { type Call, type Endpoints, Refusal } from "../../endpoint";
import { fundFigures } from "../../funds/figures";
import { clientOf } from "../../trading/clients";
import { Ledger } from "../../trading/ledger";
import { booksOf } from "../../trading/trader";
import type { Fund } from "../../world/Fund";
import type { WatchList } from "../../world/User";

export function registerWatchList({ get, post }: Endpoints): void {
  get("/retail/watchList", watchListOf);

  // Whoever uploads has to know the list that is here.
  post("/retail/watchlist/update", (call) => {
    const { world, user, body } = call;
    const version = Number(body.version);
    if (version <= user.watchList.version) {
      throw new Refusal("A0820", "自选列表已在其他设备更新", { data: watchListOf(call) });
    }
    const items = body.watchItems as WatchList["items"];
    const takenOff = heldFunds(world, user).filter((held) => !items.some(({ code }) => code === held));
    user.watchList = { version, updatedAt: now(), items, takenOff };
    return watchListOf(call);
  });

  post("/retail/subscriber/openSubscriber", ({ user, body }) => {
    const code = String(body.productCode);
    if (!user.reminders.includes(code)) user.reminders.push(code);
    return "success";
  });
}

/** What the user holds belongs to the list without being put there, until it is taken off. */
function watchListOf({ world, user }: Call) {
  const { version, updatedAt, items, takenOff = [] } = user.watchList;
  const held = heldFunds(world, user);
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

function heldFunds(world: Call["world"], user: Call["user"]): string[] {
  const client = clientOf(world, user);
  if (!client) return [];
  const positions = new Ledger(world.funds, booksOf(world, client)).allPositions();
  return [...new Set(positions.filter(({ shares }) => shares > 0).map(({ code }) => code))];
}

export function fundsOf(funds: Record<string, Fund>, codes: string[]): Fund[] {
  return codes.flatMap((code) => funds[code] ?? []);
}

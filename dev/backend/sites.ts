import { type Endpoints, Refusal } from "./endpoint";
import { managerReply } from "./market/managerReplies";
import { managerOf } from "./market/managers";

/** What only the web sites ask for. */
export function registerSites({ get }: Endpoints): void {
  get("/site/manager", ({ world, params, origin }) => {
    const manager = managerOf(params.id ?? "");
    if (!manager) throw new Refusal("A0400", "没有找到这位基金经理");
    return managerReply(manager, world.funds, origin);
  });
}

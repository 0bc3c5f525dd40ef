import { type Endpoints, Refusal } from "../../endpoint";
import { managerOf } from "../../funds/managers";
import { managerReply } from "../market/managerReplies";
import { registerArticles } from "./articles";
import { registerCashAccount } from "./cashAccount";
import { registerEarnings } from "./earnings";
import { registerGoals } from "./goals";
import { registerHighEnd } from "./highEnd";
import { registerWallet } from "./wallet";

/** Endpoints that only the web pages in dev/sites/ call. */
export function registerSites(endpoints: Endpoints): void {
  endpoints.get("/site/manager", ({ world, params, origin }) => {
    const manager = managerOf(params.id ?? "");
    if (!manager) throw new Refusal("A0400", "没有找到这位基金经理");
    return managerReply(manager, world.funds, origin);
  });
  // The user has seen the community, so the app no longer marks it as updated.
  endpoints.post("/site/readCommunity", ({ user }) => {
    user.hasUpdatedInterest = false;
  });
  registerArticles(endpoints);
  registerCashAccount(endpoints);
  registerEarnings(endpoints);
  registerGoals(endpoints);
  registerHighEnd(endpoints);
  registerWallet(endpoints);
}

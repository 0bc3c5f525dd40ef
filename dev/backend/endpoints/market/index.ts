/*
 * Puts the market endpoints behind one call, by handing the same `Endpoints` to each group's
 * register function.
 */
import type { Endpoints } from "../../endpoint";
import { registerDetail } from "./detail";
import { registerHome } from "./home";
import { registerLists } from "./lists";
import { registerNewIssues } from "./newIssues";

export function registerMarket(endpoints: Endpoints): void {
  registerHome(endpoints);
  registerLists(endpoints);
  registerDetail(endpoints);
  registerNewIssues(endpoints);
}

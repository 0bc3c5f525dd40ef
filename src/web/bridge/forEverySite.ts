import type { Caller } from "./Caller";

/** What concerns only the page itself. All other channels and actions are for the app's own sites. */
const forEverySite = ["jockey", "setTitle", "showAppBar", "hiddenAppBar", "setRightActions", "toast", "closeWindow"];

export function isForEverySite(name: string): boolean {
  return forEverySite.includes(name);
}

export function mayUse({ isOwnSite }: Pick<Caller, "isOwnSite">, name: string): boolean {
  return isOwnSite || isForEverySite(name);
}

import type { Caller } from "./Caller";

/** The channels and actions that pages of every site may use. They concern only the web page itself. */
const forEverySite = ["jockey", "setTitle", "showAppBar", "hiddenAppBar", "setRightActions", "toast", "closeWindow"];

export function isForEverySite(name: string): boolean {
  return forEverySite.includes(name);
}

export function mayUse({ isOwnSite }: Pick<Caller, "isOwnSite">, name: string): boolean {
  return isOwnSite || isForEverySite(name);
}

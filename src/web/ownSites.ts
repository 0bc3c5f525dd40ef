import { type Addresses, addresses } from "@/core/config/addresses";

/** Scheme, host and port of an address; nothing for what is no web address. */
export function originOf(address: string): string | undefined {
  try {
    const { protocol, origin } = new URL(address);
    return /^https?:$/.test(protocol) ? origin : undefined;
  } catch {
    return undefined;
  }
}

/** The sites that the company runs. Only they learn who is logged in, and only they may use the whole bridge. */
export function originsOfSites(table: Addresses): string[] {
  const sites = [table.tradeSite, table.activitySite, table.communitySite, table.contentSite, table.promotionSite];
  return [...new Set(sites.map((site) => new URL(site).origin))];
}

export const ownOrigins = originsOfSites(addresses);

/** Judges by the text alone: what reads an address differently than a web view does would trust the wrong site. */
export function isOwnSite(address: string, origins = ownOrigins): boolean {
  return origins.some((origin) => address.startsWith(origin) && /^(?:[/?#]|$)/.test(address.slice(origin.length)));
}

/** Links and messages open nothing else: "javascript:" would run with the app's own rights. */
export function isWebAddress(address: string): boolean {
  return /^https?:\/\//i.test(address);
}

/**
 * A script that runs only while one of these sites is shown. The page decides when it runs, and may have moved on
 * by then; what a site is told, or gives to be run, must not reach another.
 */
export function onlyOn(origins: string[], script: string): string {
  const isShown = origins.map((origin) => `location.origin === ${JSON.stringify(origin)}`).join(" || ");
  return `if (${isShown}) { ${script} }`;
}

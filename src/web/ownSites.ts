import { type Addresses, addresses } from "@/core/config/addresses";

/** Returns the scheme, host and port of an address, or `undefined` if it isn't a web address. */
export function originOf(address: string): string | undefined {
  try {
    const { protocol, origin } = new URL(address);
    return /^https?:$/.test(protocol) ? origin : undefined;
  } catch {
    return undefined;
  }
}

/**
 * Returns the origins of the company's own sites. Only these sites learn who is logged in, and may use all channels and
 * actions.
 */
export function originsOfSites(table: Addresses): string[] {
  const sites = [table.tradeSite, table.activitySite, table.communitySite, table.contentSite, table.promotionSite];
  return [...new Set(sites.map((site) => new URL(site).origin))];
}

export const ownOrigins = originsOfSites(addresses);

/**
 * Whether the address leads to one of our own sites. Compares texts, because a URL parser that differs from the web
 * view's could take another site for our own.
 */
export function isOwnSite(address: string, origins = ownOrigins): boolean {
  return origins.some((origin) => address.startsWith(origin) && /^(?:[/?#]|$)/.test(address.slice(origin.length)));
}

/**
 * Whether links and messages may open the address. Others could run a script ("javascript:") or show the app's own
 * files ("file:").
 */
export function isWebAddress(address: string): boolean {
  return /^https?:\/\//i.test(address);
}

/**
 * Returns a script that runs only on these sites. The web view may already show another site by then, which must not
 * get data that was meant for the first site.
 */
export function onlyOn(origins: string[], script: string): string {
  const isShown = origins.map((origin) => `location.origin === ${JSON.stringify(origin)}`).join(" || ");
  return `if (${isShown}) { ${script} }`;
}

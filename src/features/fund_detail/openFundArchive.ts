import { openWebPage, tradePages } from "@/web/webPages";

const tabs = { overview: 0, managers: 1, holdings: 2, notices: 3, dividends: 4 } as const;

/** Opens the web page with a fund's facts and documents. `managerIndex` selects one of its managers. */
export function openFundArchive(code: string, tab: keyof typeof tabs, managerIndex?: number): Promise<unknown> {
  const manager = managerIndex === undefined ? "" : `&managerNum=${managerIndex}`;
  return openWebPage(`${tradePages}RecordHome?num=${tabs[tab]}&code=${code}${manager}`);
}

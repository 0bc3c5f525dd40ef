import type { PluginCall } from "./Phone";

/** Sends the log's entries of this run to the address given. */
export async function uploadLog(request: unknown, calls: PluginCall[]): Promise<boolean> {
  const { date, serverUrl } = request as { date: string; serverUrl: string };
  const entries = calls.filter(({ plugin, method }) => plugin === "log" && method === "log");
  const body = JSON.stringify({ date, entries: entries.map(({ argument }) => argument) });
  return (await fetch(serverUrl, { method: "POST", body })).ok;
}

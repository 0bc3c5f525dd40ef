import type { PluginCall } from "./Phone";

/** Uploads all log entries since the app was started to the server that the request names. */
export async function uploadLog(request: unknown, calls: PluginCall[]): Promise<boolean> {
  const { date, serverUrl } = request as { date: string; serverUrl: string };
  const entries = calls.filter(({ plugin, method }) => plugin === "log" && method === "log");
  const body = JSON.stringify({ date, entries: entries.map(({ argument }) => argument) });
  return (await fetch(serverUrl, { method: "POST", body })).ok;
}

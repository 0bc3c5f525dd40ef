import type { RecordedRequest, ScriptedReply } from "../dev/server/TestHandles";

export type { RecordedRequest };

/** The handles of the outside world, for unit tests and journeys alike. */
export function worldAt(origin: string) {
  async function send(method: string, path: string, body?: unknown): Promise<unknown> {
    const response = await fetch(`${origin}/dev/${path}`, {
      method,
      body: body === undefined ? undefined : JSON.stringify(body),
    });
    if (!response.ok) throw new Error(`${method} /dev/${path}: ${response.status}`);
    return response.json();
  }
  return {
    /** The initial data, told from this time or from the machine's. */
    reset: (clock?: string) => send("POST", "reset", { clock }),
    /** The next request whose path ends in `path` gets this answer. */
    reply: (reply: ScriptedReply) => send("POST", "replies", reply),
    /** Until the app has an answer to all that it has asked: those that were held, too. */
    async settle(): Promise<void> {
      // Twice: what was sent just before may arrive after the first, and the app needs a moment to take the answers in.
      for (const milliseconds of [25, 25]) {
        await send("POST", "settle");
        await new Promise((resolve) => setTimeout(resolve, milliseconds));
      }
    },
    requests: (path: string) => send("GET", `requests?path=${encodeURIComponent(path)}`) as Promise<RecordedRequest[]>,
    change: (state: object) => send("PATCH", "state", state),
  };
}

/** A successful reply with this data. */
export function success(data: unknown): object {
  return { code: "00000", debug: "", msg: "", level: 0, data };
}

import type { RecordedRequest, ScriptedReply } from "../dev/server/TestHandles";

export type { RecordedRequest };

/** Controls the simulated servers at this address, for unit tests and journeys. */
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
    /** Restores the initial data, and sets the simulated time to `clock`, or to the machine's time by default. */
    reset: (clock?: string) => send("POST", "reset", { clock }),
    /** Sets the reply to the next request whose path ends in `path`, or to the next `times` requests. */
    reply: (reply: ScriptedReply) => send("POST", "replies", reply),
    /** Sends all held replies, and waits until the app has received every reply. */
    async settle(): Promise<void> {
      // Twice, because a request that was just sent may arrive after the first call. In the pauses, the app processes
      // the replies.
      for (const milliseconds of [25, 25]) {
        await send("POST", "settle");
        await new Promise((resolve) => setTimeout(resolve, milliseconds));
      }
    },
    requests: (path: string) => send("GET", `requests?path=${encodeURIComponent(path)}`) as Promise<RecordedRequest[]>,
    change: (state: object) => send("PATCH", "state", state),
  };
}

export function success(data: unknown): object {
  return { code: "00000", debug: "", msg: "", level: 0, data };
}

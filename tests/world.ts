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
    reset: () => send("POST", "reset"),
    /** The next request whose path ends in `path` gets this answer. */
    reply: (reply: {
      method?: string;
      path: string;
      times?: number;
      delayMs?: number;
      status?: number;
      headers?: Record<string, string>;
      body?: unknown;
      drop?: boolean;
    }) => send("POST", "replies", reply),
    requests: (path: string) => send("GET", `requests?path=${encodeURIComponent(path)}`) as Promise<ReceivedRequest[]>,
    change: (state: object) => send("PATCH", "state", state),
  };
}

export interface ReceivedRequest {
  method: string;
  path: string;
  query: Record<string, string>;
  headers: Record<string, string>;
  body: unknown;
  status: number | null;
}

/** A successful reply with this data. */
export function success(data: unknown): object {
  return { code: "00000", debug: "", msg: "", level: 0, data };
}

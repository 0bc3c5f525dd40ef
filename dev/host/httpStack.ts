/*
 * Turns the app's request into a `fetch`, and the outcome into a result code. Failures while
 * sending or reading become a reply, so the caller needn't handle a rejection.
 */
import type { HostSystem, NativeHttpRequest, NativeReply } from "../../src/core/host/NativeHost";

/** Simulates the phone's native HTTP stack. The requests are really sent. */
export async function httpStack(system: HostSystem, request: NativeHttpRequest): Promise<NativeReply> {
  if (request.methodName === "IMHttpInitResult") return { replyMap: { result: system === "android" ? true : "0" } };
  try {
    const response = await send(request);
    // An HTTP error status still gives `00000`, but with a null `replyMap`. A successful reply
    // whose body isn't JSON ends in the `catch` as `-1`.
    return { result: "00000", replyMap: response.ok ? await response.json() : null };
  } catch {
    return { result: "-1" };
  }
}

function send({ contentStr, requestMap, headerMap, requestList }: NativeHttpRequest): Promise<Response> {
  // Throws for an empty or relative address, which also becomes `-1`.
  const address = new URL(contentStr ?? "");
  const headers = headerMap as Record<string, string>;
  if (requestList?.[0] === "post") {
    return fetch(address, { method: "POST", headers, body: JSON.stringify(requestMap) });
  }
  for (const [key, value] of Object.entries(requestMap ?? {})) address.searchParams.set(key, String(value));
  return fetch(address, { headers });
}

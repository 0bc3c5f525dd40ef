/** A request to the phone's native code. */
export interface NativeRequest {
  methodName: string;
  contentStr: string | null;
  requestMap: null;
  requestList: unknown[] | null;
}

/** A request to the native HTTP stack: an HTTP request to send, or the question whether the stack is ready. */
export interface NativeHttpRequest {
  methodName: "IMMHttpRequest" | "IMHttpInitResult";
  contentStr: string | null;
  requestMap: Record<string, unknown> | null;
  headerMap: Record<string, unknown> | null;
  requestList: string[] | null;
}

/** A reply of the native code, or an event that it sends by itself: then `replyMap.methodname` names the event. */
export interface NativeReply {
  result?: string | null;
  replyMap?: Record<string, unknown> | null;
  replyList?: unknown[] | null;
}

export type ReplyEnvelope =
  { result: NativeReply } | { error: { code: string; message?: string | null; details?: unknown } };

/** The SDKs in the native code, each with methods of its own. */
export type HostPlugin = "umeng" | "appLog" | "log";

export type HostSystem = "android" | "ios";

/** The phone's native code, as the app sees it. A request without a reply completes with `undefined`. */
export interface NativeHost {
  readonly system: HostSystem;
  getMessage(request: NativeRequest): Promise<ReplyEnvelope | undefined>;
  getMessageAsync(request: NativeHttpRequest): Promise<ReplyEnvelope | undefined>;
  receiveMessage(listener: (reply: NativeReply) => void): void;
  callPlugin(plugin: HostPlugin, method: string, argument?: unknown): Promise<unknown>;
}

/** Thrown if the native code has reported an error or sent no reply. */
class PlatformError extends Error {
  constructor(
    readonly code: string,
    message: string,
    readonly details?: unknown,
  ) {
    super(message);
  }
}

export function openEnvelope(envelope: ReplyEnvelope | undefined): NativeReply {
  if (!envelope) throw new PlatformError("channel-error", "Unable to establish connection on channel.");
  if ("error" in envelope) {
    const { code, message, details } = envelope.error;
    throw new PlatformError(code, message ?? "", details);
  }
  return envelope.result;
}

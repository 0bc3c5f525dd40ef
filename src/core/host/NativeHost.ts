/** What the app sends to the native host. */
export interface NativeRequest {
  methodName: string;
  contentStr: string | null;
  requestMap: null;
  requestList: unknown[] | null;
}

/** A request for the host's own HTTP stack. */
export interface NativeHttpRequest {
  methodName: "IMMHttpRequest" | "IMHttpInitResult";
  contentStr: string | null;
  requestMap: Record<string, unknown> | null;
  headerMap: Record<string, unknown> | null;
  requestList: string[] | null;
}

/** What the host answers, and what it sends of its own accord: then `replyMap.methodname` names the event. */
export interface NativeReply {
  result?: string | null;
  replyMap?: Record<string, unknown> | null;
  replyList?: unknown[] | null;
}

export type ReplyEnvelope =
  { result: NativeReply } | { error: { code: string; message?: string | null; details?: unknown } };

/** The SDKs that lie behind the host, each with methods of its own. */
export type HostPlugin = "umeng" | "appLog" | "log";

export type HostSystem = "android" | "ios";

/** The native code around the app. A request without an answer completes with nothing. */
export interface NativeHost {
  readonly system: HostSystem;
  getMessage(request: NativeRequest): Promise<ReplyEnvelope | undefined>;
  getMessageAsync(request: NativeHttpRequest): Promise<ReplyEnvelope | undefined>;
  receiveMessage(listener: (reply: NativeReply) => void): void;
  callPlugin(plugin: HostPlugin, method: string, argument?: unknown): Promise<unknown>;
}

/** An answer that tells of a failure, or none at all. */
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

import { debugPrint } from "../log";
import { host } from "./host";
import { type NativeReply, openEnvelope } from "./NativeHost";

export const NativeBridgeApi = {
  /**
   * Sends a request to the phone's native code. Rejects with a `PlatformError` if the native code reports an error or
   * doesn't reply.
   */
  async getMessage(
    methodName: string,
    requestList: unknown[] | null = null,
    contentStr: string | null = null,
  ): Promise<NativeReply> {
    return openEnvelope(await host.getMessage({ methodName, contentStr, requestMap: null, requestList }));
  },

  /** Sends a request whose reply comes later as an event, or not at all. A failure is only printed. */
  tell(methodName: string, requestList: unknown[] | null = null, failureText = `${methodName}:`): void {
    NativeBridgeApi.getMessage(methodName, requestList).catch((error: Error) =>
      debugPrint(`${failureText}${error.message}`),
    );
  },
};

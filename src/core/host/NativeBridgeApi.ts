import { debugPrint } from "../log";
import { host } from "./host";
import { type NativeReply, openEnvelope } from "./NativeHost";

export const NativeBridgeApi = {
  /** Fails with a `PlatformError` when the host tells of an error or gives no answer. */
  async getMessage(
    methodName: string,
    requestList: unknown[] | null = null,
    contentStr: string | null = null,
  ): Promise<NativeReply> {
    return openEnvelope(await host.getMessage({ methodName, contentStr, requestMap: null, requestList }));
  },

  /** For requests whose answer comes later as an event, or not at all. A failure is only printed. */
  tell(methodName: string, requestList: unknown[] | null = null, failureText = `${methodName}:`): void {
    NativeBridgeApi.getMessage(methodName, requestList).catch((error: Error) =>
      debugPrint(`${failureText}${error.message}`),
    );
  },
};

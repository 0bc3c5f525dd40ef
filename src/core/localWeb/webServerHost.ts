import { requireOptionalNativeModule } from "expo";
import type { ReadWebFile, WebReply } from "./respond";

/** The HTTP server in the phone's native code, which can also read the files in static/web/. */
export interface WebServerHost {
  /** Calls `answer` for each GET request. Rejects if the port is taken. */
  listen(address: string, port: number, answer: (path: string) => Promise<WebReply>): Promise<void>;
  close(): Promise<void>;
  readFile: ReadWebFile;
}

export const webServerHost = requireOptionalNativeModule<WebServerHost>("QloWebServer");

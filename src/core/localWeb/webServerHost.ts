import { requireOptionalNativeModule } from "expo";
import type { ReadWebFile, WebReply } from "./respond";

/** The embedded HTTP server that comes with the phones' host code, and its way to the app's web files. */
export interface WebServerHost {
  /** Hands each GET to `answer`; fails when the port is taken. */
  listen(address: string, port: number, answer: (path: string) => Promise<WebReply>): Promise<void>;
  close(): Promise<void>;
  readFile: ReadWebFile;
}

export const webServerHost = requireOptionalNativeModule<WebServerHost>("QloWebServer");

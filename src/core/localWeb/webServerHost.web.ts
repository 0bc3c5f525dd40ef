import type { WebServerHost } from "./webServerHost";

/** A browser can't run a server. Instead, the development server serves the same files under /local-web/. */
export const webServerHost: WebServerHost | null = null;

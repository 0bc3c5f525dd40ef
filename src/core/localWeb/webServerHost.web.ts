import type { WebServerHost } from "./webServerHost";

/** A browser can't run a server. There the development server serves the same files under /local-web/. */
export const webServerHost: WebServerHost | null = null;

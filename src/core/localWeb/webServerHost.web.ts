import type { WebServerHost } from "./webServerHost";

/** A browser can't listen: there the development server answers under /local-web/. */
export const webServerHost: WebServerHost | null = null;

import { debugPrint } from "../log";
import { respond } from "./respond";
import { webServerHost } from "./webServerHost";

const ADDRESS = "127.0.0.1";
const PORT = 9000;

/**
 * Starts an HTTP server on the phone that gives web pages the files in static/web/. If that fails, the app works
 * without it.
 */
export async function startLocalWebServer(): Promise<void> {
  const server = webServerHost;
  if (!server) return;
  try {
    await server.listen(ADDRESS, PORT, (path) => respond(path, (file) => server.readFile(file)));
  } catch (error) {
    debugPrint(`local web server: ${(error as Error).message}`);
  }
}

/**
 * Called when the user returns to the app or to its main page, because the system may have closed the server in the
 * background.
 */
export async function restartLocalWebServer(): Promise<void> {
  await webServerHost?.close().catch(() => {});
  await startLocalWebServer();
}

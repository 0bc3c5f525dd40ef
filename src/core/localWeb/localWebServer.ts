import { debugPrint } from "../log";
import { respond } from "./respond";
import { webServerHost } from "./webServerHost";

const ADDRESS = "127.0.0.1";
const PORT = 9000;

/** Serves the app's own web files to its web pages, on this phone only. The app goes on without when it can't. */
export async function startLocalWebServer(): Promise<void> {
  const server = webServerHost;
  if (!server) return;
  try {
    await server.listen(ADDRESS, PORT, (path) => respond(path, (file) => server.readFile(file)));
  } catch (error) {
    debugPrint(`local web server: ${(error as Error).message}`);
  }
}

/** The system may have taken the port while the app was in the background. */
export async function restartLocalWebServer(): Promise<void> {
  await webServerHost?.close().catch(() => {});
  await startLocalWebServer();
}

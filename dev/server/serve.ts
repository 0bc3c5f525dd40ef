import { createServer, type Server } from "node:http";
import { join } from "node:path";
import { HttpExchange, type Middleware } from "../backend/HttpExchange";
import { findFile, serveFolder } from "./folders";
import { outsideWorld } from "./outsideWorld";

const BUILD = join(__dirname, "../../dist");

/** Serves the files of an exported app. */
function exportedApp(build: string): Middleware {
  return async (request, response) => {
    const exchange = new HttpExchange(request, response);
    const isFile = await findFile(build, exchange.path);
    if (!isFile && exchange.path !== "/") return exchange.send(404, "Not found");
    await serveFolder(exchange, build, "/");
  };
}

/** Serves an exported app and everything that it talks to, for this machine only. Port 0 stands for any free port. */
export async function serve(port: number, build = BUILD): Promise<{ server: Server; origin: string }> {
  const server = createServer(outsideWorld(exportedApp(build)));
  await new Promise<void>((resolve, reject) => {
    server.once("error", reject);
    server.listen(port, "127.0.0.1", resolve);
  });
  const address = server.address();
  const used = typeof address === "object" && address ? address.port : port;
  return { server, origin: `http://127.0.0.1:${used}` };
}

import { readFile } from "node:fs/promises";
import { join } from "node:path";
import { respond } from "../../src/core/localWeb/respond";
import type { HttpExchange } from "../backend/HttpExchange";

const FOLDER = join(__dirname, "../../static/web");

/** Simulates the HTTP server that the app runs on phones for its own web files. */
export async function serveLocalWeb(exchange: HttpExchange, prefix: string): Promise<void> {
  const path = exchange.path.slice(prefix.length);
  const reply = await respond(`/${path}`, (file) => readFile(join(FOLDER, file)).catch(() => undefined));
  exchange.send(reply.status, Buffer.from(reply.body), { "Content-Type": reply.contentType ?? "" });
}

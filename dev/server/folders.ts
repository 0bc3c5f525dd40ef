import { readFile, stat } from "node:fs/promises";
import { extname, join, resolve, sep } from "node:path";
import type { HttpExchange } from "../backend/HttpExchange";

const contentTypes: Record<string, string> = {
  ".html": "text/html; charset=utf-8",
  ".js": "text/javascript; charset=utf-8",
  ".css": "text/css; charset=utf-8",
  ".json": "application/json; charset=utf-8",
  ".map": "application/json; charset=utf-8",
  ".png": "image/png",
  ".jpg": "image/jpeg",
  ".svg": "image/svg+xml",
  ".ico": "image/x-icon",
  ".ttf": "font/ttf",
  ".pdf": "application/pdf",
  ".mp4": "video/mp4",
};

/** Sends a file from `folder`. Its path there follows `prefix` in the request. For a folder, sends its index.html. */
export async function serveFolder(exchange: HttpExchange, folder: string, prefix: string): Promise<void> {
  const file = await findFile(folder, decodeURIComponent(exchange.path.slice(prefix.length)));
  if (!file) return exchange.send(404, "Not found");
  sendBytes(exchange, await readFile(file), contentTypes[extname(file)] ?? "application/octet-stream");
}

/** Lets browsers keep an exported file if its name has a hash of its content, because such a file never changes. */
function keepingTime(path: string): Record<string, string> {
  return /[.-][0-9a-f]{32}(@\dx)?\.\w+$/.test(path) ? { "Cache-Control": "public, max-age=31536000, immutable" } : {};
}

/** Sends the whole file, or the part that a video player requests with the header `Range`. */
function sendBytes(exchange: HttpExchange, bytes: Buffer, type: string): void {
  const headers = { "Content-Type": type, "Accept-Ranges": "bytes", ...keepingTime(exchange.path) };
  const range = /^bytes=(\d+)-(\d*)$/.exec(exchange.headers.range ?? "");
  const start = Number(range?.[1] ?? 0);
  const part = bytes.subarray(start, range?.[2] ? Number(range[2]) + 1 : undefined);
  if (!range || part.length === 0) exchange.send(200, bytes, headers);
  else {
    const place = `bytes ${start}-${start + part.length - 1}/${bytes.length}`;
    exchange.send(206, part, { ...headers, "Content-Range": place });
  }
}

export async function findFile(folder: string, path: string): Promise<string | undefined> {
  const root = resolve(folder);
  const named = resolve(join(root, path));
  if (named !== root && !named.startsWith(root + sep)) return undefined;
  for (const file of [named, join(named, "index.html")]) {
    if ((await stat(file).catch(() => undefined))?.isFile()) return file;
  }
  return undefined;
}

import type { IncomingHttpHeaders, IncomingMessage, ServerResponse } from "node:http";
import { pipeline } from "node:stream/promises";
import { currentTime } from "./clock";

export type Middleware = (request: IncomingMessage, response: ServerResponse, next?: (error?: unknown) => void) => void;

const LARGEST_BODY = 32 * 1024 * 1024;

/** One HTTP request and its response. */
export class HttpExchange {
  readonly method: string;
  readonly path: string;
  readonly query: URLSearchParams;
  readonly headers: IncomingHttpHeaders;
  private bytes: Promise<Buffer> | undefined;

  constructor(
    private readonly request: IncomingMessage,
    private readonly response: ServerResponse,
  ) {
    const address = request.url ?? "/";
    const [path = ""] = address.split("?", 1);
    this.method = request.method ?? "GET";
    this.path = path;
    this.query = new URLSearchParams(address.slice(path.length));
    this.headers = request.headers;
  }

  get isFromThisMachine(): boolean {
    return /^(::1|(::ffff:)?127\.)/.test(this.request.socket.remoteAddress ?? "");
  }

  get status(): number {
    return this.response.statusCode;
  }

  body(): Promise<Buffer> {
    this.bytes ??= readAll(this.request);
    return this.bytes;
  }

  /** Completes with the parsed body, with its text if it isn't JSON, or with `undefined` if there is none. */
  async json(): Promise<unknown> {
    const text = (await this.body()).toString("utf8");
    if (text === "") return undefined;
    try {
      return JSON.parse(text);
    } catch {
      return text;
    }
  }

  send(status: number, body: unknown, headers: Record<string, string> = {}): void {
    const isPlain = typeof body === "string" || Buffer.isBuffer(body);
    this.response.writeHead(status, {
      "Content-Type": isPlain ? "text/plain; charset=utf-8" : "application/json; charset=utf-8",
      "Cache-Control": "no-store",
      Date: new Date(currentTime()).toUTCString(),
      ...headers,
    });
    this.response.end(isPlain ? body : JSON.stringify(body));
  }

  /** Sends a reply in pieces. Also completes if the client closes the connection early. */
  async stream(type: string, length: number, pieces: AsyncIterable<Buffer>): Promise<void> {
    this.response.writeHead(200, { "Content-Type": type, "Content-Length": length, "Cache-Control": "no-store" });
    await pipeline(pieces, this.response).catch(() => {});
  }

  /** Cuts the connection without a reply. Browsers get the headers first, because otherwise they would retry. */
  drop(): void {
    if (this.headers["sec-fetch-site"]) this.response.writeHead(200, { "Content-Length": 1 }).flushHeaders();
    this.request.socket.destroySoon();
  }
}

async function readAll(request: IncomingMessage): Promise<Buffer> {
  const pieces: Buffer[] = [];
  let length = 0;
  for await (const piece of request) {
    length += piece.length;
    if (length > LARGEST_BODY) throw new Error("The body is too large");
    pieces.push(piece);
  }
  return Buffer.concat(pieces);
}

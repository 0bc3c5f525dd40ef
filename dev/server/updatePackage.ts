import { setTimeout as wait } from "node:timers/promises";
import type { HttpExchange } from "../backend/HttpExchange";

const PIECE = Buffer.alloc(512 * 1024);
const PIECES = 30;

/** A package as large as a real one, which takes its time, so that the download can be watched. Nothing installs it. */
export async function sendUpdatePackage(exchange: HttpExchange): Promise<void> {
  async function* pieces() {
    for (let count = 0; count < PIECES; count++) {
      await wait(50);
      yield PIECE;
    }
  }
  await exchange.stream("application/vnd.android.package-archive", PIECE.length * PIECES, pieces());
}

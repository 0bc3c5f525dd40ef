import { setTimeout as wait } from "node:timers/promises";
import type { HttpExchange } from "../backend/HttpExchange";

const PIECE = Buffer.alloc(512 * 1024);
const PIECES = 30;

/** Sends a package of realistic size slowly, so that the download's progress can be seen. It can't be installed. */
export async function sendUpdatePackage(exchange: HttpExchange): Promise<void> {
  async function* pieces() {
    for (let count = 0; count < PIECES; count++) {
      await wait(50);
      yield PIECE;
    }
  }
  await exchange.stream("application/vnd.android.package-archive", PIECE.length * PIECES, pieces());
}

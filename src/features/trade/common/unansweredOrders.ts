import { sha256 } from "@noble/hashes/sha2.js";
import { bytesToHex, utf8ToBytes } from "@noble/hashes/utils.js";
import { isRefusal } from "@/core/net/Outcome";
import { transferData } from "@/core/store/preferences";
import { sessionStore } from "@/core/store/SessionStore";
import { parseDateTime, presentTime } from "@/core/time";

/** By then the user has seen in his records what became of it. */
const KEPT_FOR = 24 * 60 * 60_000;

/** What was ordered just now, and may still be answered. */
const awaited = new Set<string>();

/** Numbers that came again and were refused: the back-end may take none of them once more. */
const spent = new Set<string>();

/**
 * The serial numbers of orders that were sent and not answered yet, by what was ordered. They lie on the phone: whoever
 * has waited long enough ends the app.
 */
export const unansweredOrders = {
  find: (content: string): string | undefined => (awaited.has(content) ? undefined : entryOf(content).read()),

  /** Whether the order can still be submitted under its number. */
  canGoOn: (serialNumber: string): boolean => !spent.has(serialNumber),

  /** Until there is an answer. A refusal says nothing of an earlier try. */
  async keep<R>(content: string, serialNumber: string, submission: Promise<R>): Promise<R> {
    const entry = entryOf(content);
    const earlier = entry.read();
    entry.write(serialNumber);
    awaited.add(content);
    try {
      const result = await submission;
      entry.write(undefined);
      return result;
    } catch (error) {
      if (isRefusal(error)) {
        entry.write(earlier);
        if (earlier === serialNumber) spent.add(serialNumber);
      }
      throw error;
    } finally {
      awaited.delete(content);
    }
  },
};

/** It stays with the present user, who may be logged out when the answer comes. */
function entryOf(content: string) {
  const key = `qlo-unanswered-orders-${sessionStore.user?.uid ?? ""}`;
  // What was ordered is nothing that the phone should tell.
  const name = bytesToHex(sha256(utf8ToBytes(content)));
  return {
    read: () => readAll(key)[name],
    write(serialNumber: string | undefined) {
      const { [name]: _, ...others } = readAll(key);
      transferData.write(key, serialNumber ? { ...others, [name]: serialNumber } : others);
    },
  };
}

function readAll(key: string): Record<string, string> {
  const all = Object.entries(transferData.read<Record<string, string>>(key, {}));
  return Object.fromEntries(all.filter(([, serialNumber]) => isRecent(serialNumber)));
}

/** A serial number begins with the time at which it was given. */
function isRecent(serialNumber: string): boolean {
  return presentTime() - (parseDateTime(serialNumber)?.getTime() ?? 0) < KEPT_FOR;
}

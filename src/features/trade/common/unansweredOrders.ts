import { sha256 } from "@noble/hashes/sha2.js";
import { bytesToHex, utf8ToBytes } from "@noble/hashes/utils.js";
import { transferData } from "@/core/store/preferences";
import { sessionStore } from "@/core/store/SessionStore";
import { parseDateTime } from "@/core/time";
import { isRefusal } from "./refusals";

/** By then the user has seen in his records what became of it. */
const KEPT_FOR = 24 * 60 * 60_000;

const keyOfUser = () => `qlo-unanswered-orders-${sessionStore.user?.uid ?? ""}`;
/** What was ordered is nothing that the phone should tell. */
const nameOf = (content: string) => bytesToHex(sha256(utf8ToBytes(content)));

/**
 * The serial numbers of orders that were sent and not answered yet, by what was ordered. They lie on the phone: whoever
 * has waited long enough ends the app.
 */
export const unansweredOrders = {
  find(content: string): string | undefined {
    return readAll()[nameOf(content)];
  },

  /** Until there is an answer. A refusal says nothing of an earlier try. */
  async keep<R>(content: string, serialNumber: string, submission: Promise<R>): Promise<R> {
    const earlier = this.find(content);
    write(content, serialNumber);
    try {
      const result = await submission;
      write(content, undefined);
      return result;
    } catch (error) {
      if (isRefusal(error)) write(content, earlier);
      throw error;
    }
  },
};

function write(content: string, serialNumber: string | undefined): void {
  const { [nameOf(content)]: _, ...others } = readAll();
  transferData.write(keyOfUser(), serialNumber ? { ...others, [nameOf(content)]: serialNumber } : others);
}

function readAll(): Record<string, string> {
  const all = Object.entries(transferData.read<Record<string, string>>(keyOfUser(), {}));
  return Object.fromEntries(all.filter(([, serialNumber]) => isRecent(serialNumber)));
}

/** A serial number begins with the time at which it was given. */
function isRecent(serialNumber: string): boolean {
  return Date.now() - (parseDateTime(serialNumber)?.getTime() ?? 0) < KEPT_FOR;
}

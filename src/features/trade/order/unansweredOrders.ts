import { sha256 } from "@noble/hashes/sha2.js";
import { bytesToHex, utf8ToBytes } from "@noble/hashes/utils.js";
import { isRefusal, needsCaptcha } from "@/core/net/Outcome";
import { transferData } from "@/core/store/preferences";
import { sessionStore } from "@/core/store/SessionStore";
import { parseDateTime, presentTime } from "@/core/time";
import { needsSmsCode } from "@/features/verification";
import type { OrderConfirmation, OrderIdentity, TradeOrder } from "./TradeOrder";

/** The longest holidays of the exchanges and some trading days: by then the user has seen what became of it. */
const KEPT_FOR = 12 * 24 * 60 * 60_000;

type SentOrder = {
  serialNumber: string;
  /** All that was chosen; "" where the order can't go out again under its number. */
  request: string;
};

/** Of all that did the same with a fund, the last order alone: whoever sent it knew of those before. */
type SentOrders = Record<string, SentOrder>;

type Order = Pick<TradeOrder<unknown>, "identity" | "change">;
type Confirmation = Pick<OrderConfirmation, "serialNumber" | "authCode">;

/** What stands against an order: the same was done before, and nobody knows what became of it. */
export interface Doubt {
  /** When that was first. */
  since: Date;
  funds: OrderIdentity["funds"];
  /** Of the very same order, where it can go out again under it. */
  serialNumber?: string;
}

/** The number of the order that is on its way, to which there may still be an answer. */
let sending: string | undefined;

/**
 * The orders that were sent and not answered yet. They lie on the phone: whoever has waited long enough ends the app.
 * What was ordered the phone shouldn't tell: it keeps hashes.
 */
export const unansweredOrders = {
  doubtOf(order: Order): Doubt | undefined {
    const { deeds, request } = namesOf(order);
    const kept = ordersOfUser().read();
    const sent = deeds.map((deed) => kept[deed]);
    const numbers = sent.flatMap((one) => one?.serialNumber ?? []).sort();
    const [first] = numbers;
    if (!first || numbers.includes(sending ?? "")) return undefined;
    const isSame = request && sent.every((one) => one?.serialNumber === first && one.request === request);
    return {
      since: timeOf(first),
      funds: order.identity?.funds.filter((_, index) => sent[index]) ?? [],
      serialNumber: isSame ? first : undefined,
    };
  },

  /** Submits an order, and remembers it until there is an answer. */
  async submit<R>(order: Order, { serialNumber, authCode }: Confirmation, send: () => Promise<R>): Promise<R> {
    if (!order.identity) return send();
    const { deeds, request } = namesOf(order);
    const { read, write } = ordersOfUser();
    const isRepeated = deeds.some((deed) => read()[deed]?.serialNumber === serialNumber);
    const others = () => Object.entries(read()).filter(([deed]) => !deeds.includes(deed));
    const settle = () => write(Object.fromEntries(others()));
    const keep = (request: string) =>
      write(Object.fromEntries([...others(), ...deeds.map((deed) => [deed, { serialNumber, request }])]));
    // Who is asked for a code sends the order without it first, and a number doesn't bear that.
    keep(authCode ? "" : request);
    sending = serialNumber;
    try {
      const result = await send();
      settle();
      return result;
    } catch (error) {
      if (isRefusal(error)) {
        // Why a repeated order is refused says nothing of its first try, unless only the code of an SMS is missing.
        if (!isRepeated || needsSmsCode(error)) settle();
        else if (!needsCaptcha(error)) keep("");
      }
      throw error;
    } finally {
      if (sending === serialNumber) sending = undefined;
    }
  },
};

function namesOf({ identity, change }: Order): { deeds: string[]; request: string } {
  const { funds = [], request } = identity ?? {};
  return {
    deeds: funds.map(({ code }) => nameOf(change, code)),
    request: request ? nameOf(change, request) : "",
  };
}

function nameOf(...parts: unknown[]): string {
  return bytesToHex(sha256(utf8ToBytes(JSON.stringify(parts))));
}

/** They stay with the present user, who may be logged out when the answer comes. */
function ordersOfUser() {
  const key = `qlo-unanswered-orders-${sessionStore.uid}`;
  const isRecent = ({ serialNumber }: SentOrder) => presentTime() - timeOf(serialNumber).getTime() < KEPT_FOR;
  return {
    read: (): SentOrders =>
      Object.fromEntries(Object.entries(transferData.read<SentOrders>(key, {})).filter(([, sent]) => isRecent(sent))),
    write: (orders: SentOrders) => transferData.write(key, orders),
  };
}

/** A serial number begins with the time at which it was given. */
function timeOf(serialNumber = ""): Date {
  return parseDateTime(serialNumber) ?? new Date(0);
}

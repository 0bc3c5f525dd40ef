import { sha256 } from "@noble/hashes/sha2.js";
import { bytesToHex, utf8ToBytes } from "@noble/hashes/utils.js";
import { isRefusal, needsCaptcha } from "@/core/net/Outcome";
import { transferData } from "@/core/store/preferences";
import { sessionStore } from "@/core/store/SessionStore";
import { parseDateTime, presentTime } from "@/core/time";
import { needsSmsCode } from "@/features/verification";
import type { OrderConfirmation, OrderIdentity, OrderIntent } from "./TradeOrder";

/** The longest holidays of the exchanges and some trading days: by then the user has seen what became of it. */
const KEPT_FOR = 12 * 24 * 60 * 60_000;

type SentOrder = {
  serialNumber: string;
  /** Hash of all that was chosen; "" if the order can't be repeated under its number. */
  request: string;
};

/**
 * The last order for each fund and change, by the hash of both. Earlier ones don't count, as the user knew of them when
 * sending the last one.
 */
type SentOrders = Record<string, SentOrder>;

type Confirmation = Pick<OrderConfirmation, "serialNumber" | "authCode">;

/** An earlier order with the same change to at least one of the funds. Nobody knows what became of it. */
export interface UnansweredOrder {
  /** When the first of them was sent, if there are several. */
  since: Date;
  /** The funds that both orders have in common. */
  funds: OrderIdentity["funds"];
  /** Its serial number, if it was the very same order and can be repeated under that number. */
  reusableNumber?: string;
}

/** The number of the order that is on its way, to which there may still be an answer. */
let sending: string | undefined;

/**
 * The orders that were sent and not answered yet. They lie on the phone: whoever has waited long enough ends the app.
 * What was ordered the phone shouldn't tell: it keeps hashes.
 */
export const unansweredOrders = {
  find(order: OrderIntent): UnansweredOrder | undefined {
    const { keys, request } = hashesOf(order);
    const kept = ordersOfUser().read();
    const sent = keys.map((key) => kept[key]);
    const numbers = sent.flatMap((one) => one?.serialNumber ?? []).sort();
    const [first] = numbers;
    if (!first || numbers.includes(sending ?? "")) return undefined;
    const isSame = request && sent.every((one) => one?.serialNumber === first && one.request === request);
    return {
      since: timeOf(first),
      funds: order.identity?.funds.filter((_, index) => sent[index]) ?? [],
      reusableNumber: isSame ? first : undefined,
    };
  },

  /** Submits an order, and remembers it until there is an answer. */
  async submit<R>(order: OrderIntent, { serialNumber, authCode }: Confirmation, send: () => Promise<R>): Promise<R> {
    if (!order.identity) return send();
    const { keys, request } = hashesOf(order);
    const { read, write } = ordersOfUser();
    const isRepeated = keys.some((key) => read()[key]?.serialNumber === serialNumber);
    const others = () => Object.entries(read()).filter(([key]) => !keys.includes(key));
    const forget = () => write(Object.fromEntries(others()));
    const keep = (request: string) =>
      write(Object.fromEntries([...others(), ...keys.map((key) => [key, { serialNumber, request }])]));
    // An order with an SMS code can't be repeated under its number, because it would first be sent without the code.
    keep(authCode ? "" : request);
    sending = serialNumber;
    try {
      const result = await send();
      forget();
      return result;
    } catch (error) {
      if (isRefusal(error)) {
        // Why a repeated order is refused says nothing of its first try, unless only the code of an SMS is missing.
        if (!isRepeated || needsSmsCode(error)) forget();
        else if (!needsCaptcha(error)) keep("");
      }
      throw error;
    } finally {
      if (sending === serialNumber) sending = undefined;
    }
  },
};

function hashesOf({ identity, change }: OrderIntent): { keys: string[]; request: string } {
  const { funds = [], request } = identity ?? {};
  return {
    keys: funds.map(({ code }) => hashOf(change, code)),
    request: request ? hashOf(change, request) : "",
  };
}

function hashOf(...parts: unknown[]): string {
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

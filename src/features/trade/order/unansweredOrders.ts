import { sha256 } from "@noble/hashes/sha2.js";
import { bytesToHex, utf8ToBytes } from "@noble/hashes/utils.js";
import { isRefusal, needsCaptcha } from "@/core/net/Outcome";
import { transferData } from "@/core/store/preferences";
import { sessionStore } from "@/core/store/SessionStore";
import { parseDateTime, presentTime } from "@/core/time";
import { needsSmsCode } from "@/features/verification";
import type { OrderConfirmation, OrderIdentity, OrderIntent } from "./TradeOrder";

/** In milliseconds. The longest holidays and some days more. By then the user has seen what became of the order. */
const KEPT_FOR = 12 * 24 * 60 * 60_000;

type SentOrder = {
  serialNumber: string;
  /** A hash of everything that the user chose. "" if the order can't be sent again under its serial number. */
  request: string;
};

/**
 * The last order for each fund and kind of trade. The key is a hash of both. Earlier orders are forgotten, because the
 * user was asked about them before the last one was sent.
 */
type SentOrders = Record<string, SentOrder>;

type Confirmation = Pick<OrderConfirmation, "serialNumber" | "authCode">;

/** An earlier order without a reply. It did the same with at least one of the funds, and may have been carried out. */
export interface UnansweredOrder {
  /** When the order was sent, or the first one if there are several. */
  since: Date;
  /** The funds that both orders have in common. */
  funds: OrderIdentity["funds"];
  /** Its serial number, if it was the very same order and can be sent again under that number. */
  reusableNumber?: string;
}

/** The serial number of the order that is being sent. */
let sending: string | undefined;

/**
 * The orders that were sent and have got no reply yet. They are stored on the phone, because the user may close the app
 * while waiting. Only hashes are stored, so that nobody can read there what was ordered.
 */
export const unansweredOrders = {
  /** Returns the unanswered order that `order` may repeat by mistake. */
  find(order: OrderIntent): UnansweredOrder | undefined {
    const { keys, request } = hashesOf(order);
    const kept = ordersOfUser().read();
    const sent = keys.map((key) => kept[key]);
    const numbers = sent.flatMap((one) => one?.serialNumber ?? []).sort();
    const [first] = numbers;
    // While that order is still on its way, `TradeVerification` refuses a second one, so there is nothing to ask.
    if (!first || numbers.includes(sending ?? "")) return undefined;
    const isSame = request && sent.every((one) => one?.serialNumber === first && one.request === request);
    return {
      since: timeOf(first),
      funds: order.identity?.funds.filter((_, index) => sent[index]) ?? [],
      reusableNumber: isSame ? first : undefined,
    };
  },

  /** Sends an order by `send`, and remembers it until there is a reply. */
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
        // If a repeated order is refused, its first try may still have been carried out, so the order stays remembered.
        // Its number is used up, except after a captcha. If an SMS code is missing, nothing was carried out.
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

/** Reads and writes the orders of the present user, even if they are logged out before the reply comes. */
function ordersOfUser() {
  const key = `qlo-unanswered-orders-${sessionStore.uid}`;
  const isRecent = ({ serialNumber }: SentOrder) => presentTime() - timeOf(serialNumber).getTime() < KEPT_FOR;
  return {
    read: (): SentOrders =>
      Object.fromEntries(Object.entries(transferData.read<SentOrders>(key, {})).filter(([, sent]) => isRecent(sent))),
    write: (orders: SentOrders) => transferData.write(key, orders),
  };
}

/** Returns when an order was made. Its serial number begins with that time. */
function timeOf(serialNumber = ""): Date {
  return parseDateTime(serialNumber) ?? new Date(0);
}

import { sha256 } from "@noble/hashes/sha2.js";
import { bytesToHex, utf8ToBytes } from "@noble/hashes/utils.js";
import { isRefusal, needsCaptcha } from "@/core/net/Outcome";
import { transferData } from "@/core/store/preferences";
import { sessionStore } from "@/core/store/SessionStore";
import { currentTime, parseDateTime } from "@/core/time";
import { needsSmsCode } from "@/features/verification";
import type { OrderConfirmation, OrderIdentity, OrderIntent } from "./TradeOrder";

/** In milliseconds. How long an order is remembered. By then its result is known, even after the longest holidays. */
const KEPT_FOR = 12 * 24 * 60 * 60_000;

type SentOrder = {
  serialNumber: string;
  /** A hash of everything that the user chose. "" if the order can't be sent again under its serial number. */
  request: string;
};

/**
 * The last order without a reply for each fund and kind of trade. The key is a hash of both. Earlier orders are
 * forgotten, because the user was asked about them before they sent the last one.
 */
type SentOrders = Record<string, SentOrder>;

type Confirmation = Pick<OrderConfirmation, "serialNumber" | "authCode">;

/**
 * An earlier order that got no reply but may have worked. The new order is of the same kind and shares a fund with it.
 */
export interface UnansweredOrder {
  /** When the earlier order was sent. If there are several such orders, the time of the earliest. */
  since: Date;
  /** The funds that are in both the earlier and the new order. */
  funds: OrderIdentity["funds"];
  /** The earlier order's serial number, if the new order is exactly the same and can be sent under this number. */
  reusableNumber?: string;
}

/** The serial number of the order that is being sent. */
let sending: string | undefined;

/**
 * The orders that were sent and have got no reply yet. They are stored on the phone, because the user may close the app
 * while waiting. Funds and amounts are stored as hashes, so that nobody can read there what was ordered.
 */
export const unansweredOrders = {
  /** Returns the unanswered order that `order` may repeat by mistake. */
  find(order: OrderIntent): UnansweredOrder | undefined {
    const { keys, request } = hashesOf(order);
    const kept = ordersOfUser().read();
    const sent = keys.map((key) => kept[key]);
    const numbers = sent.flatMap((one) => one?.serialNumber ?? []).sort();
    const [first] = numbers;
    // While the earlier order is still being sent, `TradeVerification` refuses the new one without a question.
    if (!first || numbers.includes(sending ?? "")) return undefined;
    const isSame = request && sent.every((one) => one?.serialNumber === first && one.request === request);
    return {
      since: timeOf(first),
      funds: order.identity?.funds.filter((_, index) => sent[index]) ?? [],
      reusableNumber: isSame ? first : undefined,
    };
  },

  /** Calls `send` to send the order, and remembers the order while it is unclear whether it was carried out. */
  async submit<R>(order: OrderIntent, { serialNumber, authCode }: Confirmation, send: () => Promise<R>): Promise<R> {
    if (!order.identity) return send();
    const { keys, request } = hashesOf(order);
    const { read, write } = ordersOfUser();
    const isRepeated = keys.some((key) => read()[key]?.serialNumber === serialNumber);
    const others = () => Object.entries(read()).filter(([key]) => !keys.includes(key));
    const forget = () => write(Object.fromEntries(others()));
    const keep = (request: string) =>
      write(Object.fromEntries([...others(), ...keys.map((key) => [key, { serialNumber, request }])]));
    // An order with an SMS code can't be sent again under its serial number. A new try begins without a code, so the
    // back-end would refuse it.
    keep(authCode ? "" : request);
    sending = serialNumber;
    try {
      const result = await send();
      forget();
      return result;
    } catch (error) {
      if (isRefusal(error)) {
        // If a repeated order is refused, its first try may have worked, so the order stays remembered. But if the
        // back-end wants an SMS code, neither try has worked. After any other refusal, the serial number can't be used
        // again, unless the back-end only wanted a captcha.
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

/**
 * Returns functions that read and write the current user's unanswered orders. After a logout, these functions still use
 * the same user's orders, because a reply may come late.
 */
function ordersOfUser() {
  const key = `qlo-unanswered-orders-${sessionStore.uid}`;
  const isRecent = ({ serialNumber }: SentOrder) => currentTime() - timeOf(serialNumber).getTime() < KEPT_FOR;
  return {
    read: (): SentOrders =>
      Object.fromEntries(Object.entries(transferData.read<SentOrders>(key, {})).filter(([, sent]) => isRecent(sent))),
    write: (orders: SentOrders) => transferData.write(key, orders),
  };
}

/** Returns when an order was made. Its serial number begins with this time. */
function timeOf(serialNumber = ""): Date {
  return parseDateTime(serialNumber) ?? new Date(0);
}

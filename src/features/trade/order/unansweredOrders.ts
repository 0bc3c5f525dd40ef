import { sha256 } from "@noble/hashes/sha2.js";
import { bytesToHex, utf8ToBytes } from "@noble/hashes/utils.js";
import type { TradeChange } from "@/core/events";
import { isRefusal, needsCaptcha } from "@/core/net/Outcome";
import { transferData } from "@/core/store/preferences";
import { sessionStore } from "@/core/store/SessionStore";
import { parseDateTime, presentTime } from "@/core/time";
import type { OrderConfirmation, OrderIdentity, TradeOrder } from "./TradeOrder";

/** The longest holidays of the exchanges and some trading days: by then the user has seen what became of it. */
const KEPT_FOR = 12 * 24 * 60 * 60_000;

/** An order that was sent and not answered yet. What was ordered the phone shouldn't tell: it keeps hashes. */
type UnansweredOrder = {
  serialNumber: string;
  /** All that was chosen. */
  request: string;
  /** What was done with each fund, until the user has ordered the same again, knowing of this order. */
  deeds: string[];
  /** Whether it can be submitted again under its number. */
  canGoOn: boolean;
};

type Names = Pick<UnansweredOrder, "request" | "deeds">;
type Confirmation = Pick<OrderConfirmation, "serialNumber" | "authCode">;
type Order = Pick<TradeOrder<unknown>, "identity" | "change">;

/** What stands against an order: the same was done before, and nobody knows what became of it. */
export interface Doubt {
  /** When that was first. */
  since: Date;
  funds: OrderIdentity["funds"];
  /** Of the very same order, as long as it can go on under it. */
  serialNumber?: string;
  /** There may still be an answer. */
  isOnItsWay: boolean;
}

/** The number of the order that is on its way. */
let sending: string | undefined;

/**
 * The orders that were sent and not answered yet. They lie on the phone: whoever has waited long enough ends the app.
 */
export const unansweredOrders = {
  doubtOf({ identity, change }: Order): Doubt | undefined {
    if (!identity) return undefined;
    const { request, deeds } = namesOf(identity, change);
    const open = ordersOfUser()
      .read()
      .filter((sent) => sent.request === request || sent.deeds.some((deed) => deeds.includes(deed)));
    const [first] = open.map(({ serialNumber }) => serialNumber).sort();
    if (!first) return undefined;
    const same = open.findLast((sent) => sent.request === request);
    return {
      since: timeOf(first),
      funds: identity.funds.filter((_, index) => same || open.some((sent) => sent.deeds.includes(deeds[index] ?? ""))),
      serialNumber: same?.canGoOn ? same.serialNumber : undefined,
      isOnItsWay: open.some(({ serialNumber }) => serialNumber === sending),
    };
  },

  /** Submits an order, and remembers it until there is an answer. A refusal says nothing of an earlier try. */
  async submit<R>(
    { identity, change }: Order,
    { serialNumber, authCode }: Confirmation,
    send: () => Promise<R>,
  ): Promise<R> {
    if (!identity) return send();
    const names = namesOf(identity, change);
    // Who is asked for a code sends the order without it first, and a number doesn't bear that.
    const canGoOn = identity.keepsNumber !== false && !authCode;
    const orders = ordersOfUser();
    const earlier = orders.read().find((sent) => sent.serialNumber === serialNumber);
    const others = () => orders.read().filter((sent) => sent.serialNumber !== serialNumber);
    if (!earlier) orders.write([...others(), { ...names, serialNumber, canGoOn }]);
    sending = serialNumber;
    try {
      const result = await send();
      orders.write(withoutDeeds(others(), names).filter(({ request }) => request !== names.request));
      return result;
    } catch (error) {
      if (isRefusal(error)) {
        // What is kept back by a captcha hasn't used its number up.
        const canStillGoOn = earlier?.canGoOn === true && needsCaptcha(error);
        orders.write(earlier ? [...others(), { ...earlier, canGoOn: canStillGoOn }] : withoutDeeds(others(), names));
      }
      throw error;
    } finally {
      if (sending === serialNumber) sending = undefined;
    }
  },
};

/** Another order has been answered: whoever has made it knew of these, and is only asked again about the very same. */
function withoutDeeds(orders: UnansweredOrder[], { deeds }: Names): UnansweredOrder[] {
  return orders.map((sent) => ({ ...sent, deeds: sent.deeds.filter((deed) => !deeds.includes(deed)) }));
}

function namesOf(identity: OrderIdentity, change: TradeChange): Names {
  return {
    request: nameOf(change, identity.request),
    deeds: identity.funds.map(({ code }) => nameOf(change, code)),
  };
}

function nameOf(...parts: unknown[]): string {
  return bytesToHex(sha256(utf8ToBytes(JSON.stringify(parts))));
}

/** They stay with the present user, who may be logged out when the answer comes. */
function ordersOfUser() {
  const key = `qlo-unanswered-orders-${sessionStore.uid}`;
  const read = () => {
    const kept = transferData.read<UnansweredOrder[]>(key, []);
    // An earlier release kept something else there, which tells nothing of funds.
    return Array.isArray(kept) ? kept.filter(isRecent) : [];
  };
  return { read, write: (orders: UnansweredOrder[]) => transferData.write(key, orders) };
}

function isRecent({ serialNumber }: UnansweredOrder): boolean {
  return presentTime() - timeOf(serialNumber).getTime() < KEPT_FOR;
}

/** A serial number begins with the time at which it was given. */
function timeOf(serialNumber: string): Date {
  return parseDateTime(serialNumber) ?? new Date(0);
}

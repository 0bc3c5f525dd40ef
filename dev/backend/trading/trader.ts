import { dayOf } from "../calendar";
import type { Call } from "../endpoint";
import { type Books, emptyBooks, type Order } from "../world/Books";
import type { Client } from "../world/Client";
import type { World } from "../world/World";
import { clientOf, ownClient } from "./clients";
import { Ledger } from "./ledger";

/** The account holder who sent a request, with their orders and holdings. */
export interface Trader {
  client: Client;
  books: Books;
  ledger: Ledger;
  /** This server's address, for links to its pictures. */
  origin: string;
}

export function traderOf({ world, user, origin }: Call): Trader {
  const client = ownClient(world, user);
  const books = booksOf(world, client);
  return { client, books, ledger: new Ledger(world.funds, books), origin };
}

/** Like `traderOf`, but returns `undefined` for a guest or a user without a fund account. */
export function traderIfAny(call: Call): Trader | undefined {
  return call.token && clientOf(call.world, call.user) ? traderOf(call) : undefined;
}

export function booksOf(world: World, { clientNo }: Client): Books {
  world.books[clientNo] ??= emptyBooks();
  return world.books[clientNo] as Books;
}

/** Adds an order under a new order number. */
export function enter<T extends Omit<Order, "orderNo">>({ orders }: Books, order: T): T & { orderNo: string } {
  const day = dayOf(order.at).replaceAll("-", "");
  let count = Object.keys(orders).length + 1;
  while (numberOf(day, count) in orders) count++;
  const numbered = { ...order, orderNo: numberOf(day, count) };
  orders[numbered.orderNo] = numbered as unknown as Order;
  return numbered;
}

function numberOf(day: string, count: number): string {
  return `${day}${String(count).padStart(8, "0")}`;
}

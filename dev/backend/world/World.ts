import { createMarketWorld, type MarketWorld } from "../endpoints/market";
import { createTradeWorld, type TradeWorld } from "../endpoints/trade";
import { createUserWorld, type UserWorld } from "../endpoints/user";

/** All that the back-end knows: plain JSON data, so that it can be looked at and changed from outside. */
export interface World extends UserWorld, MarketWorld, TradeWorld {}

export function createWorld(): World {
  const world = { ...createUserWorld(), ...createMarketWorld() };
  return { ...world, ...createTradeWorld(world) };
}

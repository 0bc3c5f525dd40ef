import type { Books } from "./Books";
import type { Client } from "./Client";
import type { Fund } from "./Fund";
import type { User } from "./User";

/** All that the back-end knows: plain JSON data, so that it can be looked at and changed from outside. */
export interface World {
  /** By mobile number; by their uid while they have none. */
  users: Record<string, User>;
  /** Investors with a fund account, by client number. */
  clients: Record<string, Client>;
  /** Users' uids by session token. */
  sessions: Record<string, number>;
  /** By serial number. */
  proofs: Record<string, Proof>;
  /** Blocks of the global configuration by their keys. */
  configuration: Record<string, unknown>;
  /** By fund code. */
  funds: Record<string, Fund>;
  /** The adverts of the launch page, as the app gets them. */
  adverts: { beginImg?: string; [key: string]: unknown }[];
  /** What the newest version of the app is said to be. */
  appVersion: Record<string, unknown>;
  /** Orders and plans by client number. */
  books: Record<string, Books>;
}

/** Something that was proven, or applied for: later steps name it by its serial number. */
export interface Proof {
  of: "mobile" | "application" | "card" | "identity" | "fundAccount";
  mobile?: string;
  clientNo?: string;
}

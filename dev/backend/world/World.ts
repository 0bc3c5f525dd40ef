import type { Books } from "./Books";
import type { Client } from "./Client";
import type { Fund } from "./Fund";
import type { User } from "./User";

/** The data of the simulated back-end. It is plain JSON, so that `PATCH /dev/state` can change it. */
export interface World {
  /** By mobile number, or by `uid` while a user has no mobile number. */
  users: Record<string, User>;
  /** Investors with a fund account, by client number. */
  clients: Record<string, Client>;
  /** The logged-in users' `uid` by session token. */
  sessions: Record<string, number>;
  /** By serial number. */
  proofs: Record<string, Proof>;
  /** Blocks of the global configuration by their keys. */
  configuration: Record<string, unknown>;
  /** By fund code. */
  funds: Record<string, Fund>;
  /** The adverts of the launch page, as the app gets them. */
  adverts: { beginImg?: string; [key: string]: unknown }[];
  /** The newest version of the app, in the form of the back-end's reply. */
  appVersion: Record<string, unknown>;
  /** Orders and plans by client number. */
  books: Record<string, Books>;
}

/** A check that a user has passed or begun, such as of their mobile number. Later requests have its serial number. */
export interface Proof {
  of: "mobile" | "application" | "card" | "identity" | "fundAccount";
  mobile?: string;
  clientNo?: string;
}

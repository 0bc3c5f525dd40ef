import type { Endpoints } from "../endpoint";
import type { Client } from "./clients";
import { initialConfiguration, registerConfiguration } from "./configuration";
import { registerDictionary } from "./dictionary";
import { registerDocuments } from "./documents";
import { registerLogin } from "./login";
import { registerMembership } from "./membership";
import { registerMessages } from "./messages";
import { firstClients, firstUsers } from "./people";
import type { Proof } from "./sessions";
import type { User } from "./users";

export interface UserWorld {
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
}

export function createUserWorld(): UserWorld {
  return {
    users: firstUsers(),
    clients: firstClients(),
    sessions: {},
    proofs: {},
    configuration: initialConfiguration(),
  };
}

export function registerUserCentre(endpoints: Endpoints): void {
  registerConfiguration(endpoints);
  registerDictionary(endpoints);
  registerDocuments(endpoints);
  registerLogin(endpoints);
  registerMembership(endpoints);
  registerMessages(endpoints);
}

import type { Endpoints } from "../../endpoint";
import { firstClients, firstUsers } from "../../seed/people";
import type { Proof } from "../../sessions";
import type { Client } from "../../trading/clients";
import type { User } from "../../world/User";
import { registerAccount } from "./account";
import { registerActivities } from "./activities";
import { registerCards } from "./cards";
import { registerConfigItems } from "./configItems";
import { initialConfiguration, registerConfiguration } from "./configuration";
import { registerDetails } from "./details";
import { registerDictionary } from "./dictionary";
import { registerDocuments } from "./documents";
import { registerEstimates } from "./estimates";
import { registerLogin } from "./login";
import { registerMembership } from "./membership";
import { registerMessages } from "./messages";
import { registerOpening } from "./opening";
import { registerRiskAssessment } from "./riskAssessment";
import { registerTradePassword } from "./tradePassword";
import { registerUploads } from "./uploads";
import { registerWatchList } from "./watchList";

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

const resources = [
  registerAccount,
  registerActivities,
  registerCards,
  registerConfigItems,
  registerConfiguration,
  registerDetails,
  registerDictionary,
  registerDocuments,
  registerEstimates,
  registerLogin,
  registerMembership,
  registerMessages,
  registerOpening,
  registerRiskAssessment,
  registerTradePassword,
  registerUploads,
  registerWatchList,
];

export function registerUserCentre(endpoints: Endpoints): void {
  for (const register of resources) register(endpoints);
}

import type { Endpoints } from "../endpoint";
import { initialConfiguration, registerConfiguration } from "./configuration";
import { initialUsers, type User } from "./users";

export interface UserWorld {
  /** By mobile number. */
  users: Record<string, User>;
  /** Mobile numbers by session token. */
  sessions: Record<string, string>;
  /** Blocks of the global configuration by their keys. */
  configuration: Record<string, unknown>;
}

export function createUserWorld(): UserWorld {
  return { users: initialUsers(), sessions: {}, configuration: initialConfiguration() };
}

export function registerUserCentre(endpoints: Endpoints): void {
  registerConfiguration(endpoints);
}

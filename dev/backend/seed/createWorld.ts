import type { World } from "../world/World";
import { initialConfiguration } from "./configuration";
import { createFunds } from "./funds";
import { firstBooks } from "./histories";
import { firstClients, firstUsers } from "./people";

/** Returns the data as it is after a reset. */
export function createWorld(): World {
  const clients = firstClients();
  const funds = createFunds();
  return {
    users: firstUsers(),
    clients,
    sessions: {},
    proofs: {},
    configuration: initialConfiguration(),
    funds,
    adverts: [],
    appVersion: {
      version: "2.3.0",
      buildNumber: "230",
      infoContext: "1. 持仓页面加载更快\n2. 修复了一些已知问题",
      isRequire: 1,
      agreePolicyVersion: 1,
    },
    books: firstBooks(funds, clients),
  };
}

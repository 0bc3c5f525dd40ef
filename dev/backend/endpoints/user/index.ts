/*
 * Installs the user endpoints by running a list of register functions against one shared
 * `Endpoints` object. An endpoint module takes effect only if its register function is imported
 * here and also put in the list.
 */
import type { Endpoints } from "../../endpoint";
import { registerAccount } from "./account";
import { registerActivities } from "./activities";
import { registerCards } from "./cards";
import { registerConfigItems } from "./configItems";
import { registerConfiguration } from "./configuration";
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

/**
 * The functions run in this order, once per call of `registerUserCentre`.
 */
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

/**
 * The register functions work by side effect: they add their routes to `endpoints`, and what they
 * return is ignored.
 */
export function registerUserCentre(endpoints: Endpoints): void {
  for (const register of resources) register(endpoints);
}

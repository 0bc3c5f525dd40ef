import { configurationApi } from "./configuration";
import { dictionaryApi } from "./dictionary";
import { documentsApi } from "./documents";
import { memberApi } from "./member";
import { membershipApi } from "./membership";

/**
 * The user centre: registration and login, the client's data, cards, passwords, configuration, membership and
 * messages. Each operation completes with its record or fails with an `ApiError`.
 */
export const UserCenterApi = {
  ...configurationApi,
  ...dictionaryApi,
  ...documentsApi,
  ...memberApi,
  ...membershipApi,
};

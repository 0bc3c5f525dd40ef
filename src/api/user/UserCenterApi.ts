import { accountSecurityApi } from "./accountSecurity";
import { bankCardsApi } from "./bankCards";
import { basicInfoApi } from "./basicInfo";
import { configurationApi } from "./configuration";
import { dictionaryApi } from "./dictionary";
import { documentsApi } from "./documents";
import { estimatesApi } from "./estimates";
import { loginApi } from "./login";
import { loginPasswordApi } from "./loginPassword";
import { memberApi } from "./member";
import { membershipApi } from "./membership";
import { messagesApi } from "./messages";
import { openingApi } from "./opening";
import { registrationApi } from "./registration";
import { riskAssessmentApi } from "./riskAssessment";
import { smsCodesApi } from "./smsCodes";
import { tradePasswordApi } from "./tradePassword";
import { userConfigApi } from "./userConfig";
import { watchListApi } from "./watchList";

/**
 * Registration and login, the user's data, bank cards, passwords, configuration, membership and messages. Each
 * operation completes with its record or rejects with an `ApiError`.
 */
export const UserCenterApi = {
  ...accountSecurityApi,
  ...bankCardsApi,
  ...basicInfoApi,
  ...configurationApi,
  ...dictionaryApi,
  ...documentsApi,
  ...estimatesApi,
  ...loginApi,
  ...loginPasswordApi,
  ...memberApi,
  ...membershipApi,
  ...messagesApi,
  ...openingApi,
  ...registrationApi,
  ...riskAssessmentApi,
  ...smsCodesApi,
  ...tradePasswordApi,
  ...userConfigApi,
  ...watchListApi,
};

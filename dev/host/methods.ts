import { bankAppMethods } from "./bankApp";
import { biometricMethods } from "./biometrics";
import { installationMethods } from "./installation";
import type { Methods } from "./Phone";
import { scanningMethods } from "./scanning";
import { sharingMethods } from "./sharing";
import { signInMethods } from "./signIn";
import { startMethods } from "./start";
import { webPageMethods } from "./webPages";

/** The requests that the app can send to the phone's native code, except those for its HTTP stack. */
export const methods: Methods = {
  ...startMethods,
  ...webPageMethods,
  ...signInMethods,
  ...scanningMethods,
  ...bankAppMethods,
  ...biometricMethods,
  ...sharingMethods,
  ...installationMethods,
};

import { Analytics } from "@/core/Analytics";
import { sessionStore } from "@/core/store/SessionStore";
import { pushPage } from "@/ui_kit/navigation/navigation";
import { wayBackHere } from "../gate/gateTargets";

/** Leads to a new trade password, and then back to the page that asked for the old one. */
export function recoverPassword(onRecovered: () => void): void {
  const wayBack = wayBackHere();
  const onDone = () => {
    wayBack();
    onRecovered();
  };
  const mobile = sessionStore.user?.clientInfo?.mobile ?? "";
  pushPage("IdentityVerificationPage", { mobile, value: "", flow: "12", onDone });
  Analytics.onEvent("AuthenticationEntryForgetPasswordClick");
}

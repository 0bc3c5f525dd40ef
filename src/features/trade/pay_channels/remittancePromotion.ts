import { transferData } from "@/core/store/preferences";
import { sessionStore } from "@/core/store/SessionStore";

const keyOfUser = () => `has_show_remit_promote_dialog_${sessionStore.user?.uid ?? ""}`;

/** Paying by remittance is explained once to each user. */
export const remittancePromotion = {
  get wasShown(): boolean {
    return transferData.read(keyOfUser(), false);
  },
  noteShown(): void {
    transferData.write(keyOfUser(), true);
  },
};

import { transferData } from "@/core/store/preferences";
import { sessionStore } from "@/core/store/SessionStore";

const keyOfUser = () => `has_show_remit_promote_dialog_${sessionStore.user?.uid ?? ""}`;

/**
 * Remembers whether the user has seen the introduction to remittances. They don't need it either if they have already
 * tapped 添加汇款账号.
 */
export const remittancePromotion = {
  get wasShown(): boolean {
    return transferData.read(keyOfUser(), false);
  },
  noteShown(): void {
    transferData.write(keyOfUser(), true);
  },
};

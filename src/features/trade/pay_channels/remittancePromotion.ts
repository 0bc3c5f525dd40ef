import { transferData } from "@/core/store/preferences";
import { sessionStore } from "@/core/store/SessionStore";

const keyOfUser = () => `has_show_remit_promote_dialog_${sessionStore.user?.uid ?? ""}`;

/** Remembers that a user needs no introduction to remittances: they have seen it, or have chosen 添加汇款账号. */
export const remittancePromotion = {
  get wasShown(): boolean {
    return transferData.read(keyOfUser(), false);
  },
  noteShown(): void {
    transferData.write(keyOfUser(), true);
  },
};

/*
 * Gives a user a digital-yuan wallet in the form of a bank card, with a proof for opening a fund
 * account.
 */
import type { Endpoints } from "../../endpoint";
import { prove } from "../../sessions";
import { bankOf, WALLET_BANK } from "../../trading/banks";
import { clientOf } from "../../trading/clients";
import { newCard } from "../../world/Client";

export function registerWallet({ post }: Endpoints): void {
  /** Creates a digital-yuan wallet, and binds it to the user's fund account if there is one. */
  post("/site/wallet", ({ world, user }) => {
    const { prefix, bankName, bankSerial, capitalMode } = bankOf({ bankSerial: WALLET_BANK });
    // The number depends only on the uid, so a repeated request gives the same one: uid 10002
    // becomes the prefix and 000000010002.
    const wallet = newCard({
      bankSerial,
      bankCardNo: prefix + String(user.uid).padStart(12, "0"),
      bankMobile: user.mobile,
    });
    const client = clientOf(world, user);
    // A repeated request binds no second wallet.
    if (client && !client.cards.some((card) => card.bankSerial === bankSerial)) client.cards.push(wallet);
    const { bankCardNo, bankMobile } = wallet;
    const applySerialNo = prove(world, { of: "card", clientNo: client?.clientNo });
    return { applySerialNo, bankCardNo, bankMobile, bankName, bankSerial, capitalMode };
  });
}

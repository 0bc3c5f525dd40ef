import type { GlobalConfigVO } from "@/api/user/configuration";
import { eventBus } from "@/core/EventBus";
import { BankCardChangedEvent } from "@/core/events";
import { openWebPage, tradePages } from "@/web/webPages";

/** The bank of all wallets, as card and draft name it. */
export const WALLET_BANK = "BW01";

/** Whether a user is offered to pay from a wallet of the digital yuan. The switch limits that to some of them. */
export function offersWallet({ supportDigialYuan, digitalYuanGrayMobiles = [] }: GlobalConfigVO, mobile = ""): boolean {
  return !supportDigialYuan || digitalYuanGrayMobiles.includes(mobile);
}

/** Completes with what the guide closes with: a text about the wallet, or nothing. */
export async function openWalletGuide(parameters: Record<string, string>): Promise<unknown> {
  const query = Object.entries(parameters).map(([name, value]) => `${name}=${encodeURIComponent(value)}`);
  const wallet = await openWebPage(`${tradePages}EcnyGuideBankCard?${query.join("&")}`, "绑定数字人民币钱包");
  eventBus.fire(new BankCardChangedEvent());
  return wallet;
}

import type { GlobalConfigVO } from "@/api/user/configuration";
import { eventBus } from "@/core/EventBus";
import { BankCardChangedEvent } from "@/core/events";
import { openWebPage, tradePages } from "@/web/webPages";

/** The `bankSerial` of every digital yuan wallet. */
export const WALLET_BANK = "BW01";

/**
 * Whether the user can bind a digital yuan wallet. Despite its name, `supportDigialYuan` limits this to the listed mobile
 * numbers. Without it, everybody can.
 */
export function offersWallet({ supportDigialYuan, digitalYuanGrayMobiles = [] }: GlobalConfigVO, mobile = ""): boolean {
  return !supportDigialYuan || digitalYuanGrayMobiles.includes(mobile);
}

/** Opens the web page for binding a wallet. Completes with the wallet as JSON. `undefined` if none was bound. */
export async function openWalletGuide(parameters: Record<string, string>): Promise<unknown> {
  const query = Object.entries(parameters).map(([name, value]) => `${name}=${encodeURIComponent(value)}`);
  const wallet = await openWebPage(`${tradePages}EcnyGuideBankCard?${query.join("&")}`, "绑定数字人民币钱包");
  eventBus.fire(new BankCardChangedEvent());
  return wallet;
}

import { type Call, Refusal } from "../endpoint";
import { checkSmsCode, sendSms } from "../sessions";
import type { Client } from "../world/Client";
import { checkTradePassword } from "./clients";

/** In yuan. From this amount on, purchases and plans need an SMS code, if their request has a field for one. */
const SECOND_FACTOR_FROM = 50_000;

/** In yuan. Purchases and plans of exactly this amount need a captcha. */
const CAPTCHA_AMOUNT = 302;

/** In yuan. Purchases and plans of these amounts are rejected, so that you can try how the app handles that. */
export const refusedAmounts: Record<number, Refusal> = {
  301: new Refusal("A1310", "银行卡余额不足，扣款失败"),
  303: new Refusal("A1311", "客户钱包状态有误(WS06)"),
  304: new Refusal("A1312", "系统繁忙，请稍后再试", { level: -1 }),
};

/** Checks the trade password. For large amounts, also checks the SMS code if the request has the field `authCode`. */
export function authorise(
  { exchange }: Call,
  client: Client,
  { amount, tradePasswd, authCode }: { amount: number; tradePasswd?: unknown; authCode?: unknown },
): void {
  checkTradePassword(client, tradePasswd);
  if (amount === CAPTCHA_AMOUNT && !exchange.headers["x-captcha"]) throw new Refusal("A0302", "请完成人机验证");
  if (!(amount >= SECOND_FACTOR_FROM) || authCode === undefined) return;
  if (!authCode) throw secondFactor(client.info.mobile);
  checkSmsCode(authCode);
}

/** Sends an SMS code, and returns the rejection that makes the app show a field for the code. */
function secondFactor(mobile: string): Refusal {
  sendSms(mobile, "trade");
  const mobile2fa = `${mobile.slice(0, 3)}****${mobile.slice(7)}`;
  const smsSerialNo = String(Math.floor(100_000 + Math.random() * 900_000));
  return new Refusal("A1357", "请输入短信验证码", { data: { "2fa": true, mobile2fa, smsSerialNo } });
}

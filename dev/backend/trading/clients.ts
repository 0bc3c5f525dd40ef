import { randomUUID } from "node:crypto";
import { today } from "../calendar";
import { Refusal } from "../endpoint";
import type { Client } from "../world/Client";
import type { User } from "../world/User";
import type { World } from "../world/World";

const MOST_WRONG_PASSWORDS = 5;

/** Returns the client whose fund account is linked to the user. `undefined` if there is none. */
export function clientOf(world: World, user: User): Client | undefined {
  return world.clients[user.clientNo ?? ""];
}

/** Like `clientOf`, but rejects the request if the user has no fund account. */
export function ownClient(world: World, user: User): Client {
  const client = clientOf(world, user);
  if (!client) throw new Refusal("A1100", "您还未开通基金账户，请先完成实名认证");
  return client;
}

export function clientByCertificate(world: World, certificateNo: unknown): Client | undefined {
  return Object.values(world.clients).find((client) => client.info.certificateNo === certificateNo);
}

export function userOfClient(world: World, { clientNo }: Client): User | undefined {
  return Object.values(world.users).find((user) => user.clientNo === clientNo);
}

/** Accepts the trade password, or the password that the phone stores behind a fingerprint or face check. */
export function checkTradePassword(client: Client, password: unknown): void {
  if (client.wrongTradePasswords >= MOST_WRONG_PASSWORDS) throw lockedTradePassword();
  if (password === client.tradePassword || (client.bioPassword && password === client.bioPassword)) {
    client.wrongTradePasswords = 0;
    return;
  }
  if (String(password).startsWith("bio-")) throw new Refusal("A1105", "生物识别信息已失效，请重新开启");
  client.wrongTradePasswords++;
  const left = MOST_WRONG_PASSWORDS - client.wrongTradePasswords;
  if (left === 0) throw lockedTradePassword();
  throw new Refusal("A1103", `交易密码错误，您还可以输入${left}次`, { level: -1 });
}

function lockedTradePassword(): Refusal {
  return new Refusal("A1104", "交易密码已锁定，请找回交易密码", { level: -1 });
}

/** Rejects the request if the trade password has expired. */
export function refuseExpiredTradePassword(client: Client): void {
  if (client.tradePasswordExpired) throw new Refusal("A1102", "您的交易密码已过期，请修改后再进行交易");
}

export function setTradePassword(client: Client, password: unknown): void {
  if (!/^\d{6}$/.test(String(password))) throw new Refusal("A1106", "交易密码应为6位数字");
  client.tradePassword = String(password);
  client.wrongTradePasswords = 0;
  client.tradePasswordExpired = false;
  client.bioPassword = undefined;
}

export function newBioPassword(client: Client): string {
  client.bioPassword = `bio-${randomUUID()}`;
  return client.bioPassword;
}

/** Whether an investor's risk type, "01" to "05", covers a fund's risk level, 0 to 4. */
export function riskFits({ risk }: Client, riskLevel: number): boolean {
  return riskLevel < Number(risk?.ability ?? 0);
}

/** Whether the client has the lowest of the five risk types. */
export function isCareful({ risk }: Client): boolean {
  return risk?.ability === "01";
}

/** Returns the client's part of the user record that the app gets. */
export function clientInfo(client: Client) {
  const { info, risk } = client;
  return {
    tano: "LS",
    clientNo: client.clientNo,
    mobile: info.mobile,
    riskAbility: risk?.ability,
    riskExpired: risk !== undefined && risk.expiresOn < today(),
    riskExpiredDate: risk?.expiresOn,
    minRisk: risk?.ability === "01",
    oriCustFlag: "0",
    ocrStatus: client.ocrStatus,
    identifyFlag: "1",
    certificateExpired: info.expireDate < today().replaceAll("-", ""),
    certificateNoHint: `${info.certificateNo.slice(0, -4)}****`,
    taAccountId: client.taAccountId,
    custName: info.custName,
    bankCardAuthed: client.bankCardAuthed,
    accreditedInvestor: client.accreditedInvestor,
    accreditedApprovalStatus: client.accreditedApprovalStatus,
    clientStatus: client.status,
  };
}

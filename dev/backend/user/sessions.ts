import { randomUUID } from "node:crypto";
import { Refusal } from "../endpoint";
import type { World } from "../World";
import type { User } from "./users";

/** Every SMS brings this code. */
export const SMS_CODE = "123456";

export function sendSms(mobile: string, purpose: string): void {
  console.log(`SMS to ${mobile} (${purpose}): ${SMS_CODE}`);
}

export function checkSmsCode(code: unknown): void {
  if (code !== SMS_CODE) throw new Refusal("A0240", "验证码错误，请重新输入");
}

export function openSession(world: World, user: User): string {
  const token = randomUUID();
  world.sessions[token] = user.mobile;
  return token;
}

export function userOf(world: World, token: string): User {
  const user = world.users[world.sessions[token] ?? ""];
  if (!user) throw new Refusal("A0230", "登录已过期");
  return user;
}

import { randomUUID } from "node:crypto";
import { currentTime } from "./clock";
import { type Call, Refusal } from "./endpoint";
import type { User } from "./world/User";
import type { Proof, World } from "./world/World";

/** Every SMS brings this code. */
const SMS_CODE = "123456";

export function sendSms(mobile: string, purpose: string): void {
  console.log(`SMS to ${mobile} (${purpose}): ${SMS_CODE}`);
}

export function checkSmsCode(code: unknown): void {
  if (code !== SMS_CODE) throw new Refusal("A0240", "验证码错误，请重新输入");
}

export function openSession(world: World, user: User): string {
  const token = randomUUID();
  world.sessions[token] = user.uid;
  return token;
}

export function userOf(world: World, token: string): User {
  const user = findUser(world, token);
  if (!user) throw new Refusal("A0230", "登录已过期");
  return user;
}

/** Returns the logged-in user, or `undefined` for a guest. */
export function findUser(world: World, token: string): User | undefined {
  const uid = world.sessions[token];
  return Object.values(world.users).find((user) => user.uid === uid);
}

/** Stores a `Proof`, and returns the serial number by which later requests refer to it. */
export function prove(world: World, proof: Proof): string {
  const serialNo = `${currentTime()}${String(Object.keys(world.proofs).length).padStart(4, "0")}`;
  world.proofs[serialNo] = proof;
  return serialNo;
}

/** Returns the proof that the request refers to. Rejects the request if the proof is missing or of another kind. */
export function proofIn({ world, body }: Call, of: Proof["of"], key = "applySerialNo"): Proof {
  const proof = world.proofs[String(body[key])];
  if (proof?.of !== of) throw new Refusal("A0250", "验证已失效，请重新验证");
  return proof;
}

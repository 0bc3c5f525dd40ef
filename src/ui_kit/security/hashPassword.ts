import { sha1 } from "@noble/hashes/legacy.js";
import { pbkdf2Async } from "@noble/hashes/pbkdf2.js";
import { bytesToHex, utf8ToBytes } from "@noble/hashes/utils.js";

/**
 * Returns the hash that is sent in place of an existing login password. The salt is the user's id. The back-end has
 * stored these hashes, so the algorithm must never change.
 */
export async function hashPassword(password: string, salt: string): Promise<string> {
  return bytesToHex(await pbkdf2Async(sha1, utf8ToBytes(password), utf8ToBytes(salt), { c: 1000, dkLen: 64 }));
}

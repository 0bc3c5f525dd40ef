import { ApiError } from "@/core/net/envelope";

/** Codes by which the back-end answers a submission that isn't confirmed yet. */
export const SubmitCode = {
  wrongPassword: "A1103",
  lockedPassword: "A1104",
  /** The password that the phone keeps is no longer the one that the back-end gave it. */
  invalidBiometrics: "A1105",
  missingSmsCode: "A1357",
  wrongSmsCode: "A0240",
} as const;

export function hasCode(error: unknown, ...codes: string[]): error is ApiError {
  return error instanceof ApiError && codes.includes(error.code);
}

/** The trade password is locked after too many wrong ones: typing it again doesn't help. */
export function isPasswordLocked(error: unknown): boolean {
  return hasCode(error, SubmitCode.lockedPassword);
}

/** A submission that lacks the code of an SMS has done nothing yet. */
export function needsSmsCode(error: unknown): boolean {
  return hasCode(error, SubmitCode.missingSmsCode);
}

import { ApiError } from "@/core/net/envelope";

/** The back-end's codes for an action that it hasn't carried out because of the password or the SMS code. */
export const SubmitCode = {
  wrongPassword: "A1103",
  lockedPassword: "A1104",
  /** The password that the phone has stored for fingerprint and face is no longer valid. */
  invalidBiometrics: "A1105",
  missingSmsCode: "A1357",
  wrongSmsCode: "A0240",
} as const;

export function hasCode(error: unknown, ...codes: string[]): error is ApiError {
  return error instanceof ApiError && codes.includes(error.code);
}

/** Whether too many wrong tries have locked the trade password. Then the user has to set a new one. */
export function isPasswordLocked(error: unknown): boolean {
  return hasCode(error, SubmitCode.lockedPassword);
}

/** Whether the back-end wants an SMS code before it carries out the action. */
export function needsSmsCode(error: unknown): boolean {
  return hasCode(error, SubmitCode.missingSmsCode);
}

import { sessionStore } from "../store/SessionStore";
import { requestName, ticketFor } from "./captcha";
import { type ApiResponseVO, saysExpired } from "./envelope";

/** Which session sent which request, and what went with it. */
export interface Sender {
  generation: number;
  token: string | undefined;
  /** By which its captcha is known, and the ticket of one that was passed for it. */
  request: string;
  ticket: string;
  /** The request was refused before, for an old token. */
  isRepeated: boolean;
}

export function senderOf(path: string, data: object | undefined, isRepeated: boolean): Sender {
  const { generation, token } = sessionStore;
  const request = requestName(path, data);
  return { generation, token, request, ticket: ticketFor(request), isRepeated };
}

/** A late reply to an earlier session neither logs in nor out. */
export function isStillCurrent(sender: Sender): boolean {
  return sender.generation === sessionStore.generation;
}

/**
 * The session's token was renewed while the request was on its way, or by the refusal itself: the session lives, and the
 * request may go once more.
 */
export function isRefusedForOldToken({ code }: ApiResponseVO, sender: Sender): boolean {
  return saysExpired(code) && !sender.isRepeated && isStillCurrent(sender) && sender.token !== sessionStore.token;
}

import { Analytics } from "../Analytics";
import { eventBus } from "../EventBus";
import { LoginStateEvent } from "../events";
import { debugPrint } from "../log";
import { observed } from "../observed";
import { isNotEmptyString } from "../text";
import { type Box, database } from "./Database";
import { readSessionUid, saveOpenDialogFirst, saveSessionUid } from "./preferences";
import { type TokenRecord, TokenRecordAdapter } from "./recordAdapters";
import type { UserInfoVO } from "./UserInfoVO";

const BOX = "qlo_token_data";

/** One login, by the generation that began with it. */
interface Session {
  generation: number;
  /** Whose it is, once that is known. */
  uid?: number;
}

/**
 * The login session: the token, which outlives the process, and the logged-in user's record, which is read
 * again after each start. On phones the token lies in the system's store for secrets.
 */
export class SessionStore {
  token: string | undefined = undefined;
  user: UserInfoVO | undefined = undefined;
  /** He has changed it himself since it was read: nobody is told what it says is missing to his account. */
  isUserOutdated = false;
  /** Grows with each login and logout. What a request of an earlier session brings back doesn't count. */
  generation = 0;
  /** All up to this generation was somebody else's: it grows when another user than the last one has logged in. */
  othersUntil = -1;

  private box: Box<TokenRecord> | undefined = undefined;
  /** The present session, or the last one. */
  private session: Session | undefined = undefined;
  /** The one before, until it is known whether the same user has come back. */
  private sessionBefore: Session | undefined = undefined;

  constructor() {
    observed(this);
  }

  get isLoggedIn(): boolean {
    return isNotEmptyString(this.token);
  }

  /** Who is logged in; 0 for a guest, and while it isn't known. */
  get uid(): number {
    return (this.isLoggedIn && this.session?.uid) || 0;
  }

  async open(): Promise<void> {
    this.box = await database.openTypedBox(BOX, TokenRecordAdapter, "secrets");
  }

  readStoredToken(): string {
    return this.box?.get(BOX)?.accessToken ?? "";
  }

  /** Takes over the token kept by an earlier start, unless a login or logout was quicker than the box. */
  restore(): void {
    if (this.generation === 0) {
      this.token = this.readStoredToken();
      if (this.token) this.session = { generation: 0, uid: readSessionUid() || undefined };
    } else if (this.token) this.persistToken(this.token);
    else this.box?.clear();
  }

  persistToken(token: string): void {
    this.box?.put(BOX, { accessToken: token });
  }

  /** Completes a login. The user's record follows; that of an earlier user is gone. */
  setToken(token: string): void {
    this.generation++;
    this.user = undefined;
    this.token = token;
    this.sessionBefore = this.session;
    this.session = { generation: this.generation };
    this.persistToken(token);
    saveSessionUid(0);
    saveOpenDialogFirst(true);
  }

  /** A newer token of the same session, as replies may bring one. */
  refreshToken(token: string): void {
    this.token = token;
    this.persistToken(token);
  }

  setUser(user: UserInfoVO): void {
    this.user = user;
    this.isUserOutdated = false;
    this.recognise(user.uid);
    Analytics.bindUser(user.uid);
  }

  markUserOutdated(): void {
    this.isUserOutdated = true;
  }

  /** Tells whose the session is. Who can't be named isn't taken for the last user. */
  recognise(uid: number | undefined): void {
    const { session, sessionBefore } = this;
    if (sessionBefore && (uid === undefined || uid !== sessionBefore.uid)) this.othersUntil = sessionBefore.generation;
    this.sessionBefore = undefined;
    if (!session || session.uid === uid) return;
    this.session = { ...session, uid };
    saveSessionUid(uid ?? 0);
  }

  /** Whether what was begun in that generation was begun for another user than the present one. */
  isSomebodyElses(generation: number): boolean {
    return generation <= Math.max(this.othersUntil, this.sessionBefore?.generation ?? -1);
  }

  clear(): void {
    debugPrint("qlo--------->clearUserAdClientInfo");
    this.generation++;
    this.user = undefined;
    this.token = undefined;
    this.box?.clear();
    saveOpenDialogFirst(true);
    Analytics.clearUser();
    eventBus.fire(new LoginStateEvent("user_logout"));
  }
}

export const sessionStore = new SessionStore();

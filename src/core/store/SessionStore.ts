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

/** One login. `generation` is that of the `SessionStore` when the login began. */
interface Session {
  generation: number;
  /** The user's id. `undefined` until it is known. */
  uid?: number;
}

/**
 * The login session: its token, which is kept while the app isn't running, and the user's record, which is loaded after
 * each start. On phones the token lies in the system's store for secrets.
 */
export class SessionStore {
  token: string | undefined = undefined;
  user: UserInfoVO | undefined = undefined;
  /**
   * Whether the user has changed their data since `user` was loaded. They may have added something that `user` lacks.
   */
  isUserOutdated = false;
  /** Grows with each login and logout. Replies to requests of an earlier generation can't change the session. */
  generation = 0;
  /** The sessions up to this generation belonged to another user than the current one. */
  othersUntil = -1;

  private box: Box<TokenRecord> | undefined = undefined;
  /** The current session. It stays set after a logout, so that the next login can be compared with it. */
  private session: Session | undefined = undefined;
  /** The previous session, until it is known whether the same user has logged in again. */
  private sessionBefore: Session | undefined = undefined;

  constructor() {
    observed(this);
  }

  get isLoggedIn(): boolean {
    return isNotEmptyString(this.token);
  }

  /** The logged-in user's id. 0 if nobody is logged in or the user isn't known yet. */
  get uid(): number {
    return (this.isLoggedIn && this.session?.uid) || 0;
  }

  async open(): Promise<void> {
    this.box = await database.openTypedBox(BOX, TokenRecordAdapter, "secrets");
  }

  readStoredToken(): string {
    return this.box?.get(BOX)?.accessToken ?? "";
  }

  /** Continues the session that was stored before the app started, unless somebody has logged in or out since. */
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

  /** Begins a session after a login. `setUser` adds the user's record later. */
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

  /** Stores a newer token of the same session, which a reply has brought. */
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

  /**
   * Sets the id of the current session's user. If it is unknown (`undefined`), the user counts as another one than in
   * the previous session.
   */
  recognise(uid: number | undefined): void {
    const { session, sessionBefore } = this;
    if (sessionBefore && (uid === undefined || uid !== sessionBefore.uid)) this.othersUntil = sessionBefore.generation;
    this.sessionBefore = undefined;
    if (!session || session.uid === uid) return;
    this.session = { ...session, uid };
    saveSessionUid(uid ?? 0);
  }

  /**
   * Whether a page or request from the session of this `generation` belongs to another user than the current one. After
   * a login this is true for all earlier sessions, until it is known who has logged in.
   */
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

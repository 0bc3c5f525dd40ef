import { makeAutoObservable, observableRef } from "mobx";
import { Analytics } from "../Analytics";
import { eventBus } from "../EventBus";
import { LoginStateEvent } from "../events";
import { debugPrint } from "../log";
import { isNotEmptyString } from "../text";
import { type Box, database } from "./Database";
import { saveOpenDialogFirst } from "./preferences";
import { type TokenRecord, TokenRecordAdapter } from "./recordAdapters";
import type { UserInfoVO } from "./UserInfoVO";

const BOX = "qlo_token_data";

/**
 * The login session: the token, which outlives the process, and the logged-in user's record, which is read
 * again after each start. On phones the token lies in the system's store for secrets.
 */
export class SessionStore {
  token: string | undefined = undefined;
  user: UserInfoVO | undefined = undefined;
  /** Grows with each login and logout. What a request of an earlier session brings back doesn't count. */
  generation = 0;

  private box: Box<TokenRecord> | undefined = undefined;

  constructor() {
    makeAutoObservable<SessionStore, "box">(this, { box: false, generation: false, user: observableRef });
  }

  get isLoggedIn(): boolean {
    return isNotEmptyString(this.token);
  }

  async open(): Promise<void> {
    this.box = await database.openTypedBox(BOX, TokenRecordAdapter, "secrets");
  }

  readStoredToken(): string {
    return this.box?.get(BOX)?.accessToken ?? "";
  }

  /** Takes over the token kept by an earlier start, unless a login or logout was quicker than the box. */
  restore(): void {
    if (this.generation === 0) this.token = this.readStoredToken();
    else if (this.token) this.persistToken(this.token);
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
    this.persistToken(token);
    saveOpenDialogFirst(true);
  }

  /** A newer token of the same session, as replies may bring one. */
  refreshToken(token: string): void {
    this.token = token;
    this.persistToken(token);
  }

  setUser(user: UserInfoVO): void {
    this.user = user;
    Analytics.bindUser(user.uid);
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

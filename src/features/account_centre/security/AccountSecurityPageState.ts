import { findUserInfo } from "@/api/user/refreshUserInfo";
import { LoginStateEvent } from "@/core/events";
import { Lifetime } from "@/core/Lifetime";
import { observed } from "@/core/observed";
import { sessionStore } from "@/core/store/SessionStore";
import { AccountGate, AccountState } from "@/features/verification";
import type { PageHandle } from "@/ui_kit/navigation/PageHandle";
import { Loader } from "@/ui_kit/state/Loader";
import { BiometricSwitch } from "./BiometricSwitch";
import { LoginBindings } from "./LoginBindings";

export class AccountSecurityPageState {
  readonly life = new Lifetime();
  readonly biometrics = new BiometricSwitch();
  readonly bindings: LoginBindings;
  /** Loads the user's record if the app doesn't have it yet, because most rows need it. */
  private readonly user = new Loader({ life: this.life, load: findUserInfo });

  constructor(page: PageHandle<void>) {
    this.bindings = new LoginBindings(this.life, page);
    observed(this);
  }

  start(): void {
    this.biometrics.start(this.life);
    this.bindings.start();
    // Replacing a forgotten login password logs the user in again. Loads their record in case that login couldn't.
    this.life.on(LoginStateEvent, ({ name }) => name === "user_logon" && this.user.renew({ isChanged: true }));
    this.load();
  }

  load(): void {
    this.user.load();
    this.bindings.list.load();
  }

  /** Whether the user's record is still missing. Guests have none, so the page doesn't wait for it. */
  get isWaiting(): boolean {
    return sessionStore.isLoggedIn && !sessionStore.user;
  }

  get hasFailed(): boolean {
    return this.user.status === "failed";
  }

  /** Whether the user can trade. Otherwise there is nothing to confirm by fingerprint or face. */
  get offersBiometrics(): boolean {
    return AccountGate.accountStateOf(sessionStore.user) === AccountState.ready;
  }
}

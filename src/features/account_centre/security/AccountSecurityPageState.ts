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
  /** Without the user's record, which an earlier failure may have kept from the app, there is little to show. */
  private readonly user = new Loader({ life: this.life, load: findUserInfo });

  constructor(page: PageHandle<void>) {
    this.bindings = new LoginBindings(this.life, page);
    observed(this);
  }

  start(): void {
    this.biometrics.start(this.life);
    this.bindings.start();
    // 忘记登录密码 ends with a new login, which may lack the record again.
    this.life.on(LoginStateEvent, ({ name }) => name === "user_logon" && this.user.renew({ isChanged: true }));
    this.load();
  }

  load(): void {
    this.user.load();
    this.bindings.list.load();
  }

  /** A guest has no record that could come. */
  get isWaiting(): boolean {
    return sessionStore.isLoggedIn && !sessionStore.user;
  }

  get hasFailed(): boolean {
    return this.user.status === "failed";
  }

  /** There is nothing to confirm before the account can trade. */
  get offersBiometrics(): boolean {
    return AccountGate.accountStateOf(sessionStore.user) === AccountState.ready;
  }
}

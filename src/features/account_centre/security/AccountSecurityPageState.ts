import { makeAutoObservable } from "mobx";
import { fetchMissingUserInfo } from "@/api/user/refreshUserInfo";
import { Lifetime } from "@/core/Lifetime";
import { sessionStore } from "@/core/store/SessionStore";
import { AccountGate, AccountState } from "@/features/verification";
import type { PageHandle } from "@/ui_kit/navigation/PageHandle";
import { BiometricSwitch } from "./BiometricSwitch";
import { LoginBindings } from "./LoginBindings";

export class AccountSecurityPageState {
  private readonly life = new Lifetime();
  readonly biometrics = new BiometricSwitch();
  readonly bindings: LoginBindings;

  constructor(page: PageHandle<void>) {
    this.bindings = new LoginBindings(this.life, page);
    makeAutoObservable<AccountSecurityPageState, "life">(this, { life: false, biometrics: false, bindings: false });
  }

  start(): void {
    this.biometrics.start(this.life);
    this.bindings.start();
    fetchMissingUserInfo();
  }

  dispose(): void {
    this.life.end();
  }

  /** There is nothing to confirm before the account can trade. */
  get offersBiometrics(): boolean {
    return AccountGate.accountStateOf(sessionStore.user) === AccountState.ready;
  }
}

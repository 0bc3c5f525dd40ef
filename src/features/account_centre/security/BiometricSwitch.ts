import { reaction } from "mobx";
import { UserCenterApi } from "@/api/user/UserCenterApi";
import type { Lifetime } from "@/core/Lifetime";
import { observed } from "@/core/observed";
import { sessionStore } from "@/core/store/SessionStore";
import { BiometricStore, BiometricsState, showTradeVerification } from "@/features/verification";
import { showAlertDialog } from "@/ui_kit/dialog/alerts";

/** The switch for confirming trades by fingerprint or face on this phone. */
export class BiometricSwitch {
  isOn = false;

  constructor() {
    observed(this);
  }

  start(life: Lifetime): void {
    const ofWhom = () => sessionStore.user?.uid;
    life.add(reaction(ofWhom, () => this.read(), { fireImmediately: true }));
  }

  toggle(): void {
    if (this.isOn) {
      showAlertDialog("确认关闭生物识别吗？", {
        leftText: "取消",
        rightText: "确认关闭",
        onRight: () => this.turnOff(),
      });
    } else this.turnOn();
    // The user has found this switch, so the app needn't suggest it after a trade any more.
    BiometricStore.setPromoted(true);
  }

  private read(): void {
    this.isOn = BiometricStore.getBiometricsState() === BiometricsState.on;
  }

  private turnOff(): void {
    BiometricStore.clearBiometricsState();
    this.read();
  }

  /** Asks for the trade password. In return, the back-end sends a password that the phone keeps for later trades. */
  private turnOn(): void {
    showTradeVerification({
      actionCode: "openBio",
      title: "验证",
      allowBiometric: false,
      validate: (password) => UserCenterApi.resetBiometricPassword(password),
      onBiometricEnabled: () => this.read(),
    });
  }
}

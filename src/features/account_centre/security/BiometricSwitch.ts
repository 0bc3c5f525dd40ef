import { reaction } from "mobx";
import { UserCenterApi } from "@/api/user/UserCenterApi";
import type { Lifetime } from "@/core/Lifetime";
import { observed } from "@/core/observed";
import { sessionStore } from "@/core/store/SessionStore";
import { BiometricStore, BiometricsState, showTradeVerification } from "@/features/verification";
import { showAlertDialog } from "@/ui_kit/dialog/alerts";

/** Whether a finger or a face confirms the user's trades on this phone. */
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
    // Who has found the switch needs no invitation to it.
    BiometricStore.setPromoted(true);
  }

  private read(): void {
    this.isOn = BiometricStore.getBiometricsState() === BiometricsState.on;
  }

  private turnOff(): void {
    BiometricStore.clearBiometricsState();
    this.read();
  }

  /** The phone keeps a password of its own, which the trade password is good for. */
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

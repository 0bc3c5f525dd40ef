import type { PaymentCardVO } from "@/api/user/bankCards";
import { UserCenterApi } from "@/api/user/UserCenterApi";
import { Lifetime } from "@/core/Lifetime";
import { Loader } from "@/ui_kit/state/Loader";

export class BankLimitsPageState {
  private readonly life = new Lifetime();
  readonly banks = new Loader<PaymentCardVO[]>({
    life: this.life,
    async load() {
      const { payments = [] } = await UserCenterApi.getBankChannels();
      if (payments.length === 0) throw new Error("There is always a bank");
      return payments;
    },
  });

  start(): void {
    this.banks.load();
  }

  dispose(): void {
    this.life.end();
  }
}

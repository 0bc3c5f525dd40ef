import type { RemitCardVO } from "@/api/user/bankCards";
import { UserCenterApi } from "@/api/user/UserCenterApi";
import { eventBus } from "@/core/EventBus";
import { BankCardChangedEvent } from "@/core/events";
import { Lifetime } from "@/core/Lifetime";
import { isRefusal } from "@/core/net/Outcome";
import { observed } from "@/core/observed";
import { toastRequestFailure } from "@/ui_kit/dialog/alerts";
import { showToast } from "@/ui_kit/dialog/toast";
import { InputField } from "@/ui_kit/forms/InputField";
import { submitForm } from "@/ui_kit/forms/submitForm";
import type { PageHandle } from "@/ui_kit/navigation/PageHandle";
import { Loader } from "@/ui_kit/state/Loader";
import { showRemitCardPicker } from "./remitCardPicker";

/** Enables remittance (汇款), a bank transfer without the limits for card payments, for one of the user's cards. */
export class RemittanceOpenPageState {
  chosen: RemitCardVO | undefined = undefined;
  hasConsent = false;
  readonly branch = new InputField({ maxLength: 50 });
  readonly subBranch = new InputField({ maxLength: 50 });
  readonly province = new InputField();
  readonly city = new InputField();
  readonly life = new Lifetime();
  readonly cards = new Loader<RemitCardVO[]>({
    life: this.life,
    load: () => UserCenterApi.getRemitCards(),
    isEmpty: (cards) => cards.length === 0,
    onFailed: toastRequestFailure,
  });

  constructor(private readonly page: PageHandle) {
    observed(this);
  }

  start(): void {
    this.cards.load();
  }

  get isComplete(): boolean {
    const texts = [this.branch, this.subBranch, this.province, this.city].map(({ text }) => text);
    return this.hasConsent && this.chosen !== undefined && !texts.includes("");
  }

  /** Whether the form is shown. A failure to load the cards replaces it, unless the user has already chosen a card. */
  get hasForm(): boolean {
    return this.cards.status !== "failed" || this.chosen !== undefined;
  }

  toggleConsent(): void {
    this.hasConsent = !this.hasConsent;
  }

  chooseCard(): void {
    showRemitCardPicker(this.cards, this.chosen, (card) => this.choose(card));
  }

  choose(card: RemitCardVO): void {
    this.chosen = card;
  }

  async submit(): Promise<void> {
    if (!this.isComplete) return;
    await submitForm(
      () => this.openRemittance(),
      (error) => {
        toastRequestFailure(error);
        // Remittance may be enabled for the card although the reply was lost.
        if (!isRefusal(error)) this.cards.renew({ isChanged: true });
      },
    );
  }

  private async openRemittance(): Promise<void> {
    const { bankSerial = "", capitalMode = "" } = this.chosen ?? {};
    await UserCenterApi.addRemitCard({
      bankBranchName: this.branch.text,
      bankSubBranchName: this.subBranch.text,
      bankCity: this.city.text,
      bankProvince: this.province.text,
      bankSerial,
      capitalMode,
    });
    showToast("设置成功");
    eventBus.fire(new BankCardChangedEvent());
    this.page.close();
  }
}

import { type DividendInfoVO, DividendType, dividendsApi } from "@/api/trade/dividends";
import { Lifetime } from "@/core/Lifetime";
import { observed } from "@/core/observed";
import { currentTime } from "@/core/time";
import { AccountGate, showTradeVerification } from "@/features/verification";
import { showAlertDialog, showFailure } from "@/ui_kit/dialog/alerts";
import { showToast } from "@/ui_kit/dialog/toast";
import { submitForm } from "@/ui_kit/forms/submitForm";
import type { PageHandle } from "@/ui_kit/navigation/PageHandle";
import type { PageArguments } from "@/ui_kit/navigation/pages";
import type { PageState } from "@/ui_kit/navigation/usePageState";
import { Loader } from "@/ui_kit/state/Loader";

const names: Record<DividendType, string> = {
  [DividendType.cash]: "现金分红",
  [DividendType.reinvested]: "红利再投资",
};

export class DividendMethodPageState implements PageState {
  readonly info: Loader<DividendInfoVO>;
  readonly life = new Lifetime();
  /** The dividend method that the user has marked on the page. */
  private marked: DividendType | undefined = undefined;

  constructor(
    private readonly page: PageHandle,
    private readonly args: PageArguments<"DividendMethodPage">,
  ) {
    this.info = new Loader({
      life: this.life,
      load: () => dividendsApi.getDividend(args.code),
      onFailed: (error) => showFailure(error),
    });
    observed(this, { autoBind: true });
  }

  start(): void {
    this.info.load();
  }

  /** The marked method, or the current one until the user marks another. */
  get choice(): DividendType {
    return this.marked ?? this.currentMethod;
  }

  private get currentMethod(): DividendType {
    const [first] = this.info.value?.dividends ?? [];
    const code = first ? String(first.afterDividendType ?? DividendType.reinvested) : this.args.dividendTypeCode;
    return code === String(DividendType.reinvested) ? DividendType.reinvested : DividendType.cash;
  }

  /** The reason why the method can't be changed now. `undefined` if it can be changed. */
  get notice(): string | undefined {
    const { totalStatus, totalStatusContent = "" } = this.info.value ?? {};
    return totalStatus === 0 ? totalStatusContent : undefined;
  }

  mark(choice: DividendType): void {
    if (this.args.modifiable) this.marked = choice;
    else tellUnchangeable();
  }

  async submit(): Promise<void> {
    if (!this.args.modifiable) {
      tellUnchangeable();
      return;
    }
    if (this.info.value) await this.askToConfirm();
    else await submitForm(() => this.loadAndAsk());
  }

  /** Loads the current method, and then asks for a confirmation. */
  private async loadAndAsk(): Promise<void> {
    const begun = currentTime();
    this.info.take(await dividendsApi.getDividend(this.args.code), begun);
    // Not awaited, because the loading overlay must not cover the dialogs that follow.
    this.askToConfirm();
  }

  private async askToConfirm(): Promise<void> {
    if (!this.info.value?.totalStatus || !(await AccountGate.checkBeforeTrade()).mayTrade) return;
    const { choice } = this;
    showAlertDialog(`修改分红方式为“${names[choice]}”，分红方式确认前将不能再次修改`, {
      leftText: "取消",
      rightText: "确定",
      onRight: () => this.change(choice),
    });
  }

  private async change(choice: DividendType): Promise<void> {
    const outcome = await showTradeVerification({
      actionCode: "setDividendType",
      title: "分红设置",
      validate: (password) => dividendsApi.modifyDividend(this.args.code, choice, password),
    });
    if (outcome?.kind === "done") {
      showToast("分红方式已修改");
      this.page.close();
      // Reloads the current method. If the reply was lost (`unknown`), this request may have changed it.
    } else if (outcome) await this.info.renew({ isChanged: outcome.kind === "unknown" });
  }
}

function tellUnchangeable(): void {
  showToast("此基金暂不支持修改分红方式");
}

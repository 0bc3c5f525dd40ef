import type { UnreadFileVO } from "@/api/trade/documents";
import { debugPrint } from "@/core/log";
import { observed } from "@/core/observed";
import { oneAtATime } from "@/core/oneAtATime";
import { withLoading } from "@/ui_kit/dialog/loading";
import { showToast, toast } from "@/ui_kit/dialog/toast";

interface AgreementConsentOptions {
  /** Whether documents that must be read are opened before the user can agree. True by default. */
  opensFiles?: boolean;
  /** Waits for the documents, if they are loaded after the form. */
  load?: () => Promise<void>;
}

/**
 * The user's consent to the documents of a trade. If a document is replaced, the user has to agree again. When they tap
 * the checkbox, the documents that must be read are opened first, one after the other, unless `opensFiles` is false.
 */
export class AgreementConsent {
  /** The documents to which the user has agreed. `undefined` without a consent. */
  private agreed: Set<string> | undefined = undefined;
  /** Ignores a second tap while a document is being opened. */
  private readonly unlessBusy = oneAtATime();
  /** The documents that the user has read. */
  private readonly confirmed = new Set<string>();

  /** `files` returns the trade's documents, which may change when its terms are reloaded. */
  constructor(
    private readonly files: () => UnreadFileVO[] | undefined,
    private readonly options: AgreementConsentOptions = {},
  ) {
    observed(this);
  }

  get isGiven(): boolean {
    const { agreed } = this;
    return agreed !== undefined && this.present.every((file) => agreed.has(nameOf(file)));
  }

  async toggle(): Promise<void> {
    if (this.isGiven) this.agreed = undefined;
    else if (this.options.opensFiles === false) this.give();
    else await this.whenLoaded(() => this.readOn());
  }

  /** Gives the consent to all current documents. */
  give(): void {
    this.agreed = new Set(this.present.map(nameOf));
  }

  /** Withdraws the consent. Called when another fund is chosen, because it has other documents. */
  forget(): void {
    this.agreed = undefined;
    this.confirmed.clear();
  }

  showFiles(): Promise<void> {
    return this.whenLoaded(async () => {
      if (this.present.length === 0) return;
      const { showAgreementListSheet } = await import("./agreementSheets");
      showAgreementListSheet(this.present);
    });
  }

  private get present(): UnreadFileVO[] {
    return this.files() ?? [];
  }

  /** Runs `act` once the documents are loaded. */
  private whenLoaded(act: () => Promise<void>): Promise<void> {
    return this.unlessBusy(async () => {
      // Hides the message of an earlier failure. Otherwise it would lie above documents that open now.
      toast.hide();
      await this.options.load?.();
      await act();
    });
  }

  /** Opens the next document that must be read. If none is left, gives the consent. */
  private async readOn(): Promise<void> {
    const files = this.present;
    const next = files.find((file) => file.userPrompt && !this.confirmed.has(nameOf(file)));
    if (!next) {
      if (files.length > 0) this.give();
      return;
    }
    try {
      await withLoading(() => open(next, () => this.confirm(next)));
    } catch (error) {
      debugPrint(`${next.textName}: ${(error as Error).message}`);
      showToast("协议文件加载失败，请稍后重试");
    }
  }

  private confirm(file: UnreadFileVO): void {
    this.confirmed.add(nameOf(file));
    this.readOn();
  }
}

/** Identifies a document. Leaves out the query of its address, which may contain a new signature each time. */
function nameOf({ textNo, textName, version, textAddress = "" }: UnreadFileVO): string {
  return JSON.stringify([textNo, textName, version, textAddress.split("?")[0]]);
}

async function open({ textAddress }: UnreadFileVO, onConfirm: () => void): Promise<void> {
  const [{ downloadPdf }, { showProductSummaryDialog }] = await Promise.all([
    import("@/ui_kit/documents/downloadPdf"),
    import("./productSummary"),
  ]);
  const path = await downloadPdf(textAddress);
  if (!path) throw new Error("No address");
  showProductSummaryDialog(path, onConfirm);
}

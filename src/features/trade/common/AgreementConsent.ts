import type { UnreadFileVO } from "@/api/trade/documents";
import { debugPrint } from "@/core/log";
import { observed } from "@/core/observed";
import { oneAtATime } from "@/core/oneAtATime";
import { withLoading } from "@/ui_kit/dialog/loading";
import { showToast } from "@/ui_kit/dialog/toast";

interface AgreementConsentOptions {
  /** False where the user reads what he wants to, from the list. */
  opensFiles?: boolean;
}

/** The consent to a trade's documents. Those that the back-end wants to be read are opened one by one before it. */
export class AgreementConsent {
  isGiven = false;
  /** A second press may come before the first has opened anything. */
  private readonly unlessBusy = oneAtATime();
  /** Addresses of the documents that the user has confirmed. */
  private readonly confirmed = new Set<string | undefined>();

  /** `files` gives the documents as they are now, or loads them; without any there is nothing to consent to. */
  constructor(
    private readonly files: () => UnreadFileVO[] | undefined | Promise<UnreadFileVO[]>,
    private readonly options: AgreementConsentOptions = {},
  ) {
    observed(this);
  }

  async toggle(): Promise<void> {
    if (this.isGiven || this.options.opensFiles === false) this.isGiven = !this.isGiven;
    else await this.unlessBusy(async () => this.readOn((await this.files()) ?? []));
  }

  /** For another trade with documents of its own. */
  forget(): void {
    this.isGiven = false;
    this.confirmed.clear();
  }

  showFiles(): Promise<void> {
    return this.unlessBusy(async () => {
      const files = (await this.files()) ?? [];
      if (files.length === 0) return;
      const { showAgreementListSheet } = await import("@/ui_kit/dialog/agreementSheets");
      showAgreementListSheet(files);
    });
  }

  private async readOn(files: UnreadFileVO[]): Promise<void> {
    const next = files.find(({ userPrompt, textAddress }) => userPrompt && !this.confirmed.has(textAddress));
    if (!next) {
      this.isGiven = files.length > 0;
      return;
    }
    try {
      await withLoading(() => open(next, () => this.confirm(next, files)));
    } catch (error) {
      debugPrint(`${next.textName}: ${(error as Error).message}`);
      showToast("协议文件加载失败，请稍后重试");
    }
  }

  private confirm({ textAddress }: UnreadFileVO, files: UnreadFileVO[]): void {
    this.confirmed.add(textAddress);
    this.readOn(files);
  }
}

async function open({ textAddress }: UnreadFileVO, onConfirm: () => void): Promise<void> {
  const [{ downloadPdf }, { showProductSummaryDialog }] = await Promise.all([
    import("@/ui_kit/documents/downloadPdf"),
    import("@/ui_kit/dialog/productSummary"),
  ]);
  const path = await downloadPdf(textAddress);
  if (!path) throw new Error("No address");
  showProductSummaryDialog(path, onConfirm);
}

import type { UnreadFileVO } from "@/api/trade/documents";
import { debugPrint } from "@/core/log";
import { repeatAfterCaptcha } from "@/core/net/captcha";
import { observed } from "@/core/observed";
import { oneAtATime } from "@/core/oneAtATime";
import { withLoading } from "@/ui_kit/dialog/loading";
import { showToast } from "@/ui_kit/dialog/toast";
import { onPresentPage } from "@/ui_kit/navigation/PageStack";

interface AgreementConsentOptions {
  /** False where the user reads what he wants to, from the list. */
  opensFiles?: boolean;
  /** Completes when `files` has the documents, where they may come late. Fails if they need a captcha first. */
  load?: () => Promise<void>;
}

/**
 * The consent to a trade's documents, and to no others that may take their place. Those that the back-end wants to be
 * read are opened one by one before it.
 */
export class AgreementConsent {
  /** To these the user has agreed; missing until he has. */
  private agreed: Set<string> | undefined = undefined;
  /** A second press may come before the first has opened anything. */
  private readonly unlessBusy = oneAtATime();
  /** The documents that he has read. */
  private readonly confirmed = new Set<string>();

  /** `files` gives the documents as they are now; without any there is nothing to consent to. */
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

  /** To all that is there now. */
  give(): void {
    this.agreed = new Set(this.present.map(nameOf));
  }

  /** For another trade with documents of its own. */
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

  /** Runs `act` once the documents are loaded, also when the user has to pass a captcha first. */
  private whenLoaded(act: () => Promise<void>): Promise<void> {
    const stays = onPresentPage();
    return this.unlessBusy(async () => {
      try {
        await this.options.load?.();
      } catch (error) {
        repeatAfterCaptcha(error, stays, () => this.whenLoaded(act));
        return;
      }
      await act();
    });
  }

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

/** The address may carry a signature that is another each time. */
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

import type { DocumentVO } from "@/api/user/documents";
import { documentsApi } from "@/api/user/documents";
import { Lifetime } from "@/core/Lifetime";
import { oneAtATime } from "@/core/oneAtATime";
import { toastRequestFailure } from "@/ui_kit/dialog/alerts";
import { withLoading } from "@/ui_kit/dialog/loading";
import { showToast } from "@/ui_kit/dialog/toast";
import { downloadPdf } from "@/ui_kit/documents/downloadPdf";
import type { PageState } from "@/ui_kit/navigation/usePageState";
import { Loader } from "@/ui_kit/state/Loader";

/** Loads the list of privacy documents, and downloads one document at a time. */
export class PrivacyDocumentsPageState implements PageState {
  readonly life = new Lifetime();
  private readonly unlessBusy = oneAtATime();

  readonly documents = new Loader({
    life: this.life,
    load: documentsApi.listFiles,
    isEmpty: (documents) => documents.length === 0,
    onFailed: toastRequestFailure,
  });

  start(): void {
    this.documents.load();
  }

  /**
   * Completes with the path of the downloaded file, or `undefined` if nothing was downloaded or the page has closed.
   */
  download({ url }: DocumentVO): Promise<string | undefined> {
    return this.unlessBusy(async () => {
      try {
        const path = await withLoading(() => downloadPdf(url));
        if (!path) showToast("文件地址为空，暂时无法下载");
        return this.life.isOver || !path ? undefined : path;
      } catch {
        showToast("下载失败，请稍后重试");
        return undefined;
      }
    });
  }
}

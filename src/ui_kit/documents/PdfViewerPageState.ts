import { Lifetime } from "@/core/Lifetime";
import { showToast } from "../dialog/toast";
import type { PageArguments } from "../navigation/pages";
import type { PageState } from "../navigation/usePageState";
import { Loader } from "../state/Loader";
import { downloadPdf } from "./downloadPdf";

export class PdfViewerPageState implements PageState {
  readonly life = new Lifetime();
  /** The path of the document's file. */
  readonly file = new Loader<string>({
    life: this.life,
    load: async () => this.args.path || downloadPdf(this.args.url),
    onFailed: () => showToast("文档下载失败，请稍后重试"),
  });

  constructor(private readonly args: PageArguments<"PdfViewerPage">) {}

  start(): void {
    this.file.load();
  }
}

import { Lifetime } from "@/core/Lifetime";
import { showFailure } from "@/ui_kit/dialog/alerts";
import type { PageState } from "@/ui_kit/navigation/usePageState";
import { Loader, type LoaderOptions } from "@/ui_kit/state/Loader";

/** Of a page that shows one thing and changes nothing. */
export class LoadedPageState<T> implements PageState {
  private readonly life = new Lifetime();
  readonly loader: Loader<T>;

  constructor(options: Omit<LoaderOptions<T>, "life">) {
    this.loader = new Loader({ life: this.life, onFailed: showFailure, ...options });
  }

  start(): void {
    this.loader.load();
  }

  dispose(): void {
    this.life.end();
  }
}

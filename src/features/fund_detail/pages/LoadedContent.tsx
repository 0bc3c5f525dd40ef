import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import { Lifetime } from "@/core/Lifetime";
import { toastFailure } from "@/ui_kit/dialog/alerts";
import { usePageState } from "@/ui_kit/navigation/usePageState";
import { Loader } from "@/ui_kit/state/Loader";
import { EmptyText } from "@/ui_kit/views/EmptyViews";
import { LoadFailureView } from "@/ui_kit/views/LoadFailureView";

/** The state of a page that loads one thing when it opens. */
class LoadedPageState<T> {
  private readonly life = new Lifetime();
  readonly loader: Loader<T>;

  constructor(load: () => Promise<T>, isEmpty?: (value: T) => boolean) {
    const onFailed = (error: Error) => toastFailure(error, "请求网络失败，请稍后重试");
    this.loader = new Loader({ life: this.life, load, isEmpty, onFailed });
  }

  start(): void {
    this.loader.load();
  }

  dispose(): void {
    this.life.end();
  }
}

export function useLoader<T>(load: () => Promise<T>, isEmpty?: (value: T) => boolean): Loader<T> {
  return usePageState(() => new LoadedPageState(load, isEmpty)).loader;
}

interface LoadedContentProps<T> {
  loader: Loader<T>;
  loadingText?: string;
  children: (value: T) => ReactNode;
}

/** What was loaded, or why there is nothing to see. */
export const LoadedContent = observer(function LoadedContent<T>(props: LoadedContentProps<T>) {
  const { loader, loadingText = "", children } = props;
  const { value, error, isEmpty } = loader;
  // It stays until a repeated request has its reply.
  if (value === undefined && error) {
    return <LoadFailureView message="数据加载失败，请稍后重试" onRetry={() => loader.load()} />;
  }
  if (isEmpty) return <EmptyText />;
  return value === undefined ? <EmptyText text={loadingText} /> : children(value);
});

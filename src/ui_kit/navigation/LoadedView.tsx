import { type ComponentType, type ReactNode, useEffect, useState } from "react";
import { pause } from "@/core/time";
import { loadMorePictures } from "../pictures/pictures";
import { PageBoundary } from "./PageBoundary";
import type { PageHandle } from "./PageHandle";
import type { ViewSource } from "./pages";

interface LoadedViewProps<P> {
  source: ViewSource<P>;
  /** The view's properties. */
  given: P;
  /** The page that the view belongs to. */
  page: PageHandle;
  /** Whether the view is only a part of the page, such as a tab. */
  isPart?: boolean;
  /** Shown while the view is loading. */
  meanwhile?: ReactNode;
}

/**
 * Shows a page, or a part of one, and loads its code first if necessary. React's `Suspense` isn't used, because it
 * would show its placeholder for at least 300 ms, even if the code has loaded sooner.
 */
export function LoadedView<P extends object>({ source, given, page, isPart, meanwhile }: LoadedViewProps<P>) {
  const [View, setView] = useState(() => readyView(source));
  useEffect(() => {
    if (!View) loadView(source).then((view) => setView(() => view));
  }, [source, View]);
  return (
    <PageBoundary page={page} isPart={isPart} onRetry={() => setView(() => readyView(source))}>
      {View ? <View {...given} /> : meanwhile}
    </PageBoundary>
  );
}

const loadedViews = new Map<unknown, unknown>();

function readyView<P>(source: ViewSource<P>): ComponentType<P> | undefined {
  return "view" in source ? source.view() : (loadedViews.get(source) as ComponentType<P> | undefined);
}

/** Loads views in advance, one after another. If the user opens a view meanwhile, it has to wait for only one other. */
// biome-ignore lint/suspicious/noExplicitAny: each view has properties of its own
export async function loadAhead(sources: ViewSource<any>[]): Promise<void> {
  for (const source of sources) {
    await loadView(source);
    await pause(0);
  }
}

/** Loads a view and the remaining pictures. After a failure, the returned view throws the error for `PageBoundary`. */
async function loadView<P>(source: ViewSource<P>): Promise<ComponentType<P>> {
  if ("view" in source) return source.view();
  try {
    const [view] = await Promise.all([source.load(), loadMorePictures()]);
    loadedViews.set(source, view);
    return view;
  } catch (error) {
    return () => {
      throw error;
    };
  }
}

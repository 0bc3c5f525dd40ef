import { type ComponentType, type ReactNode, useEffect, useState } from "react";
import { pause } from "@/core/time";
import { loadMorePictures } from "../pictures/pictures";
import { PageBoundary } from "./PageBoundary";
import type { PageHandle } from "./PageHandle";
import type { ViewSource } from "./pages";

interface LoadedViewProps<P> {
  source: ViewSource<P>;
  /** What the view is given. */
  given: P;
  /** The page that it is, or lies in. */
  page: PageHandle;
  /** For a part of the page, such as a tab. */
  isPart?: boolean;
  /** Shown until the view is there. */
  meanwhile?: ReactNode;
}

/**
 * A page, or a part of one, whose code may have to be loaded. Where it fails, another try is offered in its place.
 * Not by React's own way to wait for views, which holds a page back for 300 ms after the one before it.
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

/** Loads views before they are shown: one after another, so that a press meanwhile waits for one of them at most. */
// biome-ignore lint/suspicious/noExplicitAny: views of all kinds stand side by side
export async function loadAhead(sources: ViewSource<any>[]): Promise<void> {
  for (const source of sources) {
    await loadView(source);
    await pause(0);
  }
}

/** Loads a view with its pictures. One that can't be loaded fails when drawn. */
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

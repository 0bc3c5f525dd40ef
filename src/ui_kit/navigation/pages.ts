import type { ComponentType } from "react";
import type { PageHandle } from "./PageHandle";

/**
 * The arguments and the result of every page, by name. Each feature adds its own beside its route table:
 *
 *   declare module "@/ui_kit/navigation/pages" {
 *     interface Pages {
 *       FundDetailPage: Page<{ code: string; name: string }>;
 *     }
 *   }
 */
// biome-ignore lint/suspicious/noEmptyInterface: filled by the features
export interface Pages {}

export interface Page<Arguments = undefined, Result = void> {
  arguments: Arguments;
  result: Result;
}

export type PageName = keyof Pages;
export type PageArguments<N extends PageName> = Pages[N] extends Page<infer A, infer _> ? A : never;
export type PageResult<N extends PageName> = Pages[N] extends Page<infer _, infer R> ? R : never;

/** The properties of a page's view. */
export interface PageProps<N extends PageName> {
  args: PageArguments<N>;
  page: PageHandle<PageResult<N>>;
}

interface PageOptions {
  /** Whether the page below stays visible. */
  transparent?: boolean;
  /** Whether the user can go back by swiping on an iPhone. True by default. */
  swipeBack?: boolean;
  /** Whether the page opens without an animation. */
  still?: boolean;
}

/** A view that is part of the app's first bundle (`view`), or one whose code is loaded when it is needed (`load`). */
export type ViewSource<P> = { view: () => ComponentType<P> } | { load: () => Promise<ComponentType<P>> };

export type PageRoute<N extends PageName> = PageOptions & ViewSource<PageProps<N>>;

export type RouteTable = { [N in PageName]: PageRoute<N> };

type ViewsOf<N extends PageName> = { [K in N]: ComponentType<PageProps<K>> };

/**
 * Returns the routes of a feature's pages, which are loaded in one bundle. `pages.ts` exports each view under its page's
 * name.
 *
 *   export const tradeRoutes = routesTo(() => import("./pages"), ["PurchasePage", "SellConvertPage"]);
 */
export function routesTo<const N extends PageName>(
  bundle: () => Promise<ViewsOf<N>>,
  names: readonly N[],
  options?: PageOptions,
): { [K in N]: PageRoute<K> } {
  const routes = names.map((name) => [name, { ...options, load: async () => (await bundle())[name] }]);
  return Object.fromEntries(routes);
}

/** A tab of the main page. It keeps its state until another user logs in, even while another tab is selected. */
export type TabSource = ViewSource<TabProps>;

export interface TabProps {
  /** The main page. */
  page: PageHandle;
  isInView: boolean;
}

/*
 * Passes the arguments of a navigation page on to `WebPageView` as props.
 */
import type { PageProps } from "@/ui_kit/navigation/pages";
import { WebPageView } from "./WebPageView";

export function WebViewPage({ args, page }: PageProps<"WebViewPage">) {
  return <WebPageView url={args.url} title={args.title} page={page} />;
}

import { LoadedView } from "@/ui_kit/navigation/LoadedView";
import type { PageHandle } from "@/ui_kit/navigation/PageHandle";
import type { ViewSource } from "@/ui_kit/navigation/pages";
import type { WebPageProps } from "./WebPageView";

const webPageView: ViewSource<WebPageProps> = { load: async () => (await import("../pages")).WebPageView };

/** A web page as a part of a page, such as a tab. It stays loaded while it is hidden. */
export function WebPart(part: { url: string; page: PageHandle; isInView?: boolean }) {
  return <LoadedView source={webPageView} given={{ ...part, isPart: true }} page={part.page} isPart />;
}

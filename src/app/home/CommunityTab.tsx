import { lazy, Suspense } from "react";
import { addresses } from "@/core/config/addresses";
import type { PageHandle } from "@/ui_kit/navigation/PageHandle";

const WebPageView = lazy(async () => ({ default: (await import("@/web/page/WebPageView")).WebPageView }));

/** The community's web page. It keeps what it shows while other tabs are in view. */
export function CommunityTab({ page }: { page: PageHandle }) {
  return (
    <Suspense fallback={null}>
      <WebPageView url={`${addresses.communitySite}home?fullscreen=true`} page={page} isPart />
    </Suspense>
  );
}

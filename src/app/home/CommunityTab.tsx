import { addresses } from "@/core/config/addresses";
import type { PageHandle } from "@/ui_kit/navigation/PageHandle";
import { WebPart } from "@/web/page/WebPart";

export function CommunityTab({ page }: { page: PageHandle }) {
  return <WebPart url={`${addresses.communitySite}home?fullscreen=true`} page={page} />;
}

import { addresses } from "@/core/config/addresses";
import type { TabProps } from "@/ui_kit/navigation/pages";
import { WebPart } from "@/web/page/WebPart";

export function CommunityTab(tab: TabProps) {
  return <WebPart url={`${addresses.communitySite}home?fullscreen=true`} {...tab} />;
}

import { TabToCome } from "./TabToCome";

export function CommunityTab() {
  return <TabToCome name="社区" line="与更多投资者交流的地方，很快会在这里出现" />;
}

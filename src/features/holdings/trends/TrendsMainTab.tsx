import { TabToCome } from "../TabToCome";

export function TrendsMainTab() {
  return (
    <TabToCome title="关注" icon="static/images/ic_bt_navi_discover_on.png" line="您关注的基金和行情，将在这里展示" />
  );
}

import { TabToCome } from "../TabToCome";

export function WealthTabPage() {
  return (
    <TabToCome title="理财" icon="static/images/ic_bt_navi_follow_on.png" line="为您精选的理财产品，将在这里展示" />
  );
}

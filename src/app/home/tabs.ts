import type { PictureName } from "@/ui_kit/pictures/pictures";

export type TabName = "trends" | "wealth" | "community" | "my";

interface Tab {
  label: string;
  icon: PictureName;
  selectedIcon: PictureName;
  /** The analytics event for selecting the tab. */
  event?: string;
}

/** All tabs, from left to right. */
export const tabs: Record<TabName, Tab> = {
  trends: {
    label: "关注",
    icon: "static/images/ic_bt_navi_discover.png",
    selectedIcon: "static/images/ic_bt_navi_discover_on.png",
    event: "FollowTabClick",
  },
  wealth: {
    label: "理财",
    icon: "static/images/ic_bt_navi_follow.png",
    selectedIcon: "static/images/ic_bt_navi_follow_on.png",
    event: "DiscoverTabClick",
  },
  community: {
    label: "社区",
    icon: "static/images/ic_bt_navi_commend.png",
    selectedIcon: "static/images/ic_bt_navi_commend_on.png",
    event: "CommentClick",
  },
  my: {
    label: "我的",
    icon: "static/images/ic_bt_navi_my.png",
    selectedIcon: "static/images/ic_bt_navi_my_on.png",
  },
};

export const tabsInOrder = Object.keys(tabs) as TabName[];

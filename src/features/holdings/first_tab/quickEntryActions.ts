import type { ConfigTabVO } from "@/api/user/configuration";
import { Analytics } from "@/core/Analytics";
import { addresses } from "@/core/config/addresses";
import { eventBus } from "@/core/EventBus";
import { TabsRefreshEvent } from "@/core/events";
import { sessionStore } from "@/core/store/SessionStore";
import { showAlertDialog } from "@/ui_kit/dialog/alerts";
import { showToast } from "@/ui_kit/dialog/toast";
import { pushPage } from "@/ui_kit/navigation/navigation";
import { openTotalFunds } from "@/web/funds/totalFunds";
import { openWebPage, tradePages } from "@/web/webPages";
import { openHighEndWealth } from "./highEndWealth";
import { MORE } from "./QuickEntries";

interface FixedAction {
  event?: string;
  forUser?: boolean;
  open: (entry: ConfigTabVO) => void;
}

const expertsPage = `${addresses.activitySite}/funds-activity/#/FundUnion?fullscreen=true`;

/** Entries with an action of their own, by name. The others open the address in the remote configuration. */
const fixedActions: Record<string, FixedAction> = {
  全部基金: { event: "FollowTabTotalFundsClick", open: () => openTotalFunds({ fromHome: true }) },
  我的自选: { event: "FollowTabownChoiceClick", open: () => pushPage("WatchListPage") },
  活动中心: { event: "FollowTabActivityCenterClick", open: () => pushPage("ActivityCenterPage") },
  大拿选基: { event: "FollowTabDiscoveryClick", open: () => openWebPage(expertsPage, "大拿选基") },
  高端理财: { event: "PrivatePlacementFundListClick", open: openHighEndWealth },
  遇到问题: { event: "FollowTabQuestionVideoClick", open: () => pushPage("HelpVideoListPage") },
  交易流水: { forUser: true, open: () => openWebPage(`${tradePages}TransactionRecord?fullscreen=true`) },
  收益明细: { forUser: true, open: () => openWebPage(`${tradePages}EarningsDetail`) },
  泉钱袋充值: { forUser: true, open: ({ tabUrl = "" }) => openWebPage(tabUrl) },
};

export function openQuickEntry(entry: ConfigTabVO): void {
  const { event, forUser, open } = fixedActions[entry.tabName ?? ""] ?? { open: openConfiguredPage };
  if (event) Analytics.onEvent(event);
  if (forUser && !sessionStore.isLoggedIn) showLoginRequiredDialog();
  else open(entry);
}

async function openConfiguredPage({ tabName, tabActivityType, tabUrl }: ConfigTabVO): Promise<void> {
  if (tabActivityType !== "1") return;
  if (!tabUrl) {
    showToast("暂未开放,敬请期待");
    return;
  }
  const closed = openWebPage(tabUrl);
  Analytics.onEvent(pressEvent(tabUrl, new Date()));
  await closed;
  if (tabName === MORE && sessionStore.isLoggedIn) eventBus.fire(new TabsRefreshEvent());
}

/** Returns an event's name with page, year and day of the month, such as "FollowTabClk-ManageAppOrder-2024-5". */
export function pressEvent(url: string, day: Date): string {
  const [path = ""] = url.split("?");
  return `FollowTabClk-${path.slice(path.lastIndexOf("/") + 1)}-${day.getFullYear()}-${day.getDate()}`;
}

function showLoginRequiredDialog(): void {
  showAlertDialog("当前未登录,请先去登录!", {
    leftText: "取消",
    rightText: "登录",
    onRight: () => pushPage("UserPasswordLogonPage"),
  });
}

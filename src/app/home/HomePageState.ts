import { reaction } from "mobx";
import { memberApi } from "@/api/user/member";
import { Analytics } from "@/core/Analytics";
import { AppVersionInfo } from "@/core/device/identity";
import { eventBus } from "@/core/EventBus";
import { BaseConfigEvent, TabsRefreshEvent, UserInfoRefreshedEvent } from "@/core/events";
import type { NativeReply } from "@/core/host/NativeHost";
import { Lifetime } from "@/core/Lifetime";
import { restartLocalWebServer } from "@/core/localWeb/localWebServer";
import { debugPrint } from "@/core/log";
import { readInfosecConfig } from "@/core/net/nativeRoute";
import { needsCaptcha } from "@/core/net/Outcome";
import { observed } from "@/core/observed";
import { onReturn } from "@/core/onReturn";
import { appUtilsStore } from "@/core/store/appStores";
import { readOpenDialogFirst, saveUnreadMessages, transferData } from "@/core/store/preferences";
import { sessionStore } from "@/core/store/SessionStore";
import type { UserInfoVO } from "@/core/store/UserInfoVO";
import { toastFailure } from "@/ui_kit/dialog/alerts";
import { showToast, toast } from "@/ui_kit/dialog/toast";
import { exitApp } from "@/ui_kit/navigation/backKey";
import { pushPage } from "@/ui_kit/navigation/navigation";
import type { PageHandle } from "@/ui_kit/navigation/PageHandle";
import type { PageState } from "@/ui_kit/navigation/usePageState";
import { catchUpOnBaseConfig } from "../baseConfig";
import { releaseHeldMessages } from "../launch/heldMessages";
import { prepareNextAdvert } from "../launch/splashAds";
import { loadDefaultActivity, loadDictionary, loadRewardTaskList } from "./backgroundLoads";
import type { HomeArguments } from "./HomeArguments";
import { handleHostEvent } from "./hostEvents";
import { askHost } from "./hostQuestions";
import { Notices } from "./Notices";
import { handleRouteJump, showOpenAccountRewardDialog, showRegisterRewardDialog } from "./routeJumps";
import { type TabName, tabs, tabsInOrder } from "./tabs";

/** In milliseconds. Pressing the back key twice within this time closes the app. */
const LEAVING_TIME = 2_000;

/** In milliseconds. The page sends its requests this long after it has opened, so that the tabs are rendered first. */
const AFTER_FIRST_FRAME = 50;

/** In milliseconds. The tab 社区 is created after this time, so that it opens at once when the user selects it. */
const COMMUNITY_AHEAD = 6_000;

const NEW_INTEREST = "qlo_message_hasUpdatedInterest";
const GUIDE_WANTED = "show_watch_g";

export class HomePageState implements PageState {
  hasCommunity = readInfosecConfig()?.showCommunityTab === true;
  selectedTab: TabName;
  /** The tabs that have been created. They keep their state while hidden. */
  openedTabs: TabName[];
  /** Whether the tab 社区 has a red dot. The dot disappears when the user selects the tab. */
  interestFlag: boolean = transferData.read(NEW_INTEREST, false);

  readonly life = new Lifetime();
  private readonly notices: Notices;
  /** Whether the app is started for the first time. Read here, because the first tab resets `firstLogin`. */
  private readonly isFirstStart = appUtilsStore.read()?.firstLogin === true;
  private lastBackPress = 0;
  /** The error of the last request for the user's record, if it failed. */
  private userError: unknown = undefined;

  constructor(
    private readonly page: PageHandle,
    private readonly args: HomeArguments = {},
  ) {
    this.selectedTab = this.shownTabs.find((tab) => tab === args.initTab) ?? "trends";
    this.openedTabs = [this.selectedTab];
    this.notices = new Notices(page, this.life);
    observed(this);
  }

  get shownTabs(): TabName[] {
    return tabsInOrder.filter((tab) => tab !== "community" || this.hasCommunity);
  }

  start(): void {
    const { page, life } = this;
    life.add(page.onNativeMessage((message) => this.onNativeMessage(message)));
    life.add(page.onBack(() => this.onBackPressed()));
    life.add(page.onUncovered(() => this.onUncovered()));
    life.add(
      reaction(
        () => sessionStore.generation,
        () => this.markAsSeen(),
      ),
    );
    onReturn(life, (wasLongAway) => this.returnedToApp(wasLongAway));
    life.on(BaseConfigEvent, () => this.offerCommunity());
    life.on(TabsRefreshEvent, catchUpOnBaseConfig);

    this.offerGuide();
    this.followArguments();
    life.after(0, releaseHeldMessages);
    askHost(life);
    life.after(AFTER_FIRST_FRAME, () => this.loadInBackground());
    life.after(2_000, prepareNextAdvert);
    if (this.hasCommunity) this.openCommunityAhead();
  }

  /** Adds the tab 社区 if the new configuration has it. A tab is never removed while the app is running. */
  private offerCommunity(): void {
    if (this.hasCommunity || !readInfosecConfig()?.showCommunityTab) return;
    this.hasCommunity = true;
    this.openCommunityAhead();
  }

  private openCommunityAhead(): void {
    this.life.after(COMMUNITY_AHEAD, () => this.openTab("community"));
  }

  private loadInBackground(): void {
    this.refreshMemberInfo();
    if (!this.isFirstStart) offerUpdate();
    loadDictionary();
    loadDefaultActivity();
  }

  selectTab(tab: TabName): void {
    if (tab === this.selectedTab) return;
    // Hides the previous tab's toast.
    toast.hide();
    this.selectedTab = tab;
    this.openTab(tab);
    this.onTabSelected(tab);
    catchUpOnBaseConfig();
    if (this.userError) this.refreshMemberInfo();
  }

  private openTab(tab: TabName): void {
    if (!this.openedTabs.includes(tab)) this.openedTabs = [...this.openedTabs, tab];
  }

  private onTabSelected(tab: TabName): void {
    if (tab === "community") this.markAsSeen();
    const { event } = tabs[tab];
    if (event) Analytics.onEvent(event);
  }

  private markAsSeen(): void {
    this.interestFlag = false;
    transferData.write(NEW_INTEREST, false);
  }

  private followArguments(): void {
    if (this.selectedTab !== "trends") this.onTabSelected(this.selectedTab);
    const { whetherJump, openStatus, registerStatus } = this.args;
    if (whetherJump) this.life.after(0, () => handleRouteJump(this.args));
    if (openStatus === "success") this.notices.add(showOpenAccountRewardDialog, 1_500);
    if (registerStatus === "success") this.notices.add(showRegisterRewardDialog, 1_500);
  }

  /** Shows the guide once for each installation. */
  private offerGuide(): void {
    if (!transferData.read(GUIDE_WANTED, true)) return;
    this.notices.add(() => {
      pushPage("GuideOverlayPage");
      transferData.write(GUIDE_WANTED, false);
    }, 200);
  }

  /** Returns false, so that the common handler also gets the messages of the phone's native code. */
  private onNativeMessage(message: NativeReply): boolean {
    handleHostEvent(message);
    return false;
  }

  private onUncovered(): void {
    catchUpOnBaseConfig();
    this.refreshMemberInfo();
    restartLocalWebServer();
  }

  private returnedToApp(wasLongAway: boolean): void {
    catchUpOnBaseConfig();
    restartLocalWebServer();
    // Another request would open a captcha again that the user has closed.
    if (needsCaptcha(this.userError)) return;
    if ((wasLongAway || this.userError) && this.page.isOnTop()) this.refreshMemberInfo();
  }

  private onBackPressed(): boolean {
    const now = Date.now();
    if (now - this.lastBackPress <= LEAVING_TIME) exitApp();
    else showToast("再按一次退出");
    this.lastBackPress = now;
    return true;
  }

  async refreshMemberInfo(): Promise<void> {
    if (!sessionStore.isLoggedIn) return;
    loadRewardTaskList();
    try {
      const user = await memberApi.getMemberInfo();
      this.userError = undefined;
      // Ignores the record if another session has begun meanwhile.
      if (user && user === sessionStore.user && !this.life.isOver) this.onMemberInfo(user);
    } catch (error) {
      this.userError = error;
      // Only the tab 我的 shows a message about the failure, because it is empty without the user's record.
      if (!sessionStore.user && this.selectedTab === "my" && this.page.isOnTop()) toastFailure(error);
      debugPrint(`HomePage _getUserInfoVoData error: ${(error as Error).message}`);
    }
  }

  private onMemberInfo(user: UserInfoVO): void {
    saveUnreadMessages(user.unreadMsgCount);
    transferData.write(NEW_INTEREST, user.hasUpdatedInterest);
    if (user.hasUpdatedInterest) this.interestFlag = true;
    if (this.selectedTab === "community") this.markAsSeen();
    eventBus.fire(new UserInfoRefreshedEvent());
    if (readOpenDialogFirst()) tellOfAccount(this.notices);
  }
}

/** After a login, tells the user if their fund account is missing, not linked yet or being closed. */
async function tellOfAccount(notices: Notices): Promise<void> {
  const { AccountGate, AccountState } = await import("@/features/verification");
  const { notVerified, toBeBound, closing } = AccountState;
  notices.add(() => {
    const { user } = sessionStore;
    const state = AccountGate.accountStateOf(user);
    const isIncomplete = state === notVerified || state === toBeBound || state === closing;
    if (isIncomplete && readOpenDialogFirst()) AccountGate.processUserInfoStateRedirect(user);
  });
}

async function offerUpdate(): Promise<void> {
  const { checkAppVersion, checkDownloadedApk } = await import("@/features/account_centre");
  const { buildNumber } = await AppVersionInfo.load();
  if (!checkDownloadedApk(buildNumber)) checkAppVersion();
}

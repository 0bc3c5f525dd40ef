import { beforeEach, describe, expect, test, vi } from "vitest";
import { ConfigTabVO, KeyModulesConfigVO } from "@/api/user/configuration";
import { memberApi } from "@/api/user/member";
import { saveConfigItem } from "@/api/user/userConfig";
import { eventBus } from "@/core/EventBus";
import { TabsRefreshEvent } from "@/core/events";
import { LAST_LOOK, savePlacementDialogFirst, transferData } from "@/core/store/preferences";
import { sessionStore } from "@/core/store/SessionStore";
import { storeRecord } from "@/core/store/storedRecord";
import { dialogLayer } from "@/ui_kit/dialog/DialogLayer";
import { pageStack } from "@/ui_kit/navigation/PageStack";
import { dialogText, openPages, pressInDialog, toastText } from "../../../../tests/screen";
import { worldAt } from "../../../../tests/world";
import { QuickEntries } from "./QuickEntries";
import { openQuickEntry, pressEvent } from "./quickEntryActions";

const world = worldAt(location.origin);
const QINGSHAN = 10001;

beforeEach(async () => {
  await world.reset();
  await transferData.init();
  transferData.remove(LAST_LOOK);
  sessionStore.clear();
  pageStack.reset("HomePage", undefined);
});

async function logIn(uid = QINGSHAN): Promise<void> {
  await world.change({ sessions: { token: uid } });
  sessionStore.setToken("token");
  await memberApi.getMemberInfo();
}

describe("the entries", () => {
  const configure = (...ids: string[]) => {
    const tabsList = ids.map((taId) => ({ taId, tabName: taId }));
    const config = KeyModulesConfigVO.read({ mainFollowTabObject: [{ tabsList }], baseSplit: 4 });
    storeRecord("qlo_baseConfig_new_keymodules", KeyModulesConfigVO, config);
  };
  const names = (entries: QuickEntries) => entries.list.map(({ tabName }) => tabName).join("");

  test("are the first nine of the configuration for a user who hasn't chosen any", () => {
    configure(..."abcdefghijkl");
    expect([names(new QuickEntries()), new QuickEntries().perRow]).toEqual(["abcdefghi更多", 4]);
    transferData.remove("qlo_baseConfig_new_keymodules");
    expect(new QuickEntries().list).toEqual([]);
  });

  test.each([
    ["b,a", "baa更多"],
    ["a,gone", "aa更多"],
    ["gone", "abac更多"],
    ["", "abac更多"],
  ])("of a user who chose %j are %s", async (choice, shown) => {
    configure(..."abac");
    await logIn();
    await saveConfigItem("setKeyModules", choice);
    const entries = new QuickEntries();
    await entries.loadChoice();
    expect(names(entries)).toBe(shown);
  });

  test("are remembered for the next start, but only for the same user", async () => {
    configure(..."abc");
    await logIn();
    await saveConfigItem("setKeyModules", "c");
    const entries = new QuickEntries();
    await entries.loadChoice();
    expect(names(new QuickEntries())).toBe("c更多");
    sessionStore.clear();
    expect(names(new QuickEntries())).toBe("abc更多");
    await logIn(10002);
    expect(names(new QuickEntries())).toBe("abc更多");
  });
});

describe("a tap", () => {
  const press = (entry: object) => openQuickEntry(ConfigTabVO.read({ tabActivityType: "1", ...entry }));
  const opened = () => pageStack.top?.args as { url?: string; title?: string } | undefined;

  test.each([
    ["全部基金", "TotalFundsPage"],
    ["我的自选", "WatchListPage"],
    ["活动中心", "ActivityCenterPage"],
    ["遇到问题", "HelpVideoListPage"],
  ])("on %s opens %s, whatever address is configured", (tabName, page) => {
    press({ tabName, tabUrl: "https://example.com" });
    expect(openPages()).toEqual(["HomePage", page]);
  });

  test.each([
    ["交易流水", "/#/TransactionRecord?fullscreen=true"],
    ["收益明细", "/#/EarningsDetail"],
    ["泉钱袋充值", "https://example.com/cash"],
  ])("on %s asks for a login first", async (tabName, address) => {
    press({ tabName, tabUrl: "https://example.com/cash" });
    expect([dialogText(), openPages()]).toEqual(["当前未登录,请先去登录!取消登录", ["HomePage"]]);
    pressInDialog("取消");
    await logIn();
    press({ tabName, tabUrl: "https://example.com/cash" });
    expect(opened()?.url).toMatch(new RegExp(`${address.replace("?", "\\?")}$`));
  });

  test("on an entry without an address shows 敬请期待, and on an entry of another type does nothing", () => {
    press({ tabName: "养老专区", tabActivityType: "2", tabUrl: "https://example.com" });
    expect([toastText(), openPages()]).toEqual(["", ["HomePage"]]);
    press({ tabName: "养老专区" });
    expect([toastText(), openPages()]).toEqual(["暂未开放,敬请期待", ["HomePage"]]);
  });

  test("on 更多 reloads the entries once the user comes back", async () => {
    await logIn();
    const heard = vi.fn();
    const stop = eventBus.on(TabsRefreshEvent, heard);
    for (const tabName of ["养老专区", "更多"]) {
      press({ tabName, tabUrl: `https://example.com/${tabName}` });
      pageStack.top?.close();
      await vi.waitFor(() => expect(openPages()).toEqual(["HomePage"]));
    }
    await vi.waitFor(() => expect(heard.mock.calls).toEqual([[new TabsRefreshEvent()]]));
    stop();
  });

  test.each([
    ["https://example.com/#/ManageAppOrder?fullscreen=true", "FollowTabClk-ManageAppOrder-2024-5"],
    ["https://example.com/", "FollowTabClk--2024-5"],
    ["abc", "FollowTabClk-abc-2024-5"],
  ])("on an entry with the address %s is reported as %s", (url, event) => {
    expect(pressEvent(url, new Date(2024, 2, 5))).toBe(event);
  });

  test.each([
    [{ accreditedInvestor: true }, true, "PrivatePlacementFundList"],
    [{ accreditedInvestor: false, accreditedApprovalStatus: "2" }, true, "PrivatePlacementFundList"],
    [{ accreditedInvestor: false, accreditedApprovalStatus: "4" }, true, "the invitation"],
    [{ accreditedInvestor: false, accreditedApprovalStatus: "4" }, false, "PrivatePlacementBrowserExplain"],
    [{ accreditedInvestor: false, accreditedApprovalStatus: "1" }, true, "PrivatePlacementBrowserExplain"],
    [{ accreditedInvestor: null }, true, "PrivatePlacementBrowserExplain"],
  ])("on 高端理财 by an investor with %j, for the first time: %s, opens %s", async (client, isFirst, answer) => {
    await world.change({ clients: { 600001: client } });
    await logIn();
    savePlacementDialogFirst(isFirst);
    press({ tabName: "高端理财" });
    await vi.waitFor(() => expect(dialogLayer.visible.length ? "the invitation" : opened()?.url).toContain(answer));
  });
});
